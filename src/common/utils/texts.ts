/** A nickname of which a stranger learns little: 张三丰 reads 张三***丰. */
export function maskNickname(name = '') {
  // an emoji is one letter here, never half of one
  const letters = [...name]
  return `${letters.slice(0, 2).join('')}***${letters.slice(-1).join('')}`
}

/** The ending of a file's address, without its point, in the letters written there; empty when there is none. */
export const getFileExtension = (address = '') => address.match(/\.([a-z\d]+)(?=[?#]|$)/i)?.[1] ?? ''

/** Files come over a secure connection, whatever the server's record says. */
export const httpToHttps = (address: string) => address.replace(/^http:/i, 'https:')

/** A comment as it is sent: without blank ends, and with no more than one empty line in a row. */
export const formatCommentContent = (text: string) => text.trim().replace(/\n{3,}/g, '\n\n')

/** How far along the bargain's progress bar the price bubble stands, in percent. */
export function getRateBubbleOffset(rate: number | string): number | undefined {
  const percent = Number(rate)
  if (percent >= 0 && percent <= 40) return 0
  if (percent > 40 && percent <= 60) return 28
  if (percent > 60 && percent <= 100) return 55
  return undefined
}

/** A phone number whose middle stays hidden: 138****5678. A short one is shown whole. */
export function maskPhone(phone: string | number = '') {
  const digits = String(phone)
  return digits.length < 7 ? digits : `${digits.slice(0, 3)}****${digits.slice(-4)}`
}

/** What is typed or pasted as a mobile number, down to its eleven digits: +86 138 0013 8000 reads 13800138000. */
export const mobileDigits = (typed: string) =>
  typed
    .replace(/\D/g, '')
    .replace(/^86(?=1\d{10}$)/, '')
    .slice(0, 11)
