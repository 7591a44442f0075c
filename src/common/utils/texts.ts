/** Hides most of a nickname from other users: 张三丰 gives 张三***丰. */
export function maskNickname(name = '') {
  // `slice` on the string itself could cut an emoji in half.
  const letters = [...name]
  return `${letters.slice(0, 2).join('')}***${letters.slice(-1).join('')}`
}

/** The file extension in an address, without the dot. Its case stays. Empty if there is none. */
export const getFileExtension = (address = '') => address.match(/\.([a-z\d]+)(?=[?#]|$)/i)?.[1] ?? ''

/** Files are always loaded over https, even if the server's record says http. */
export const httpToHttps = (address: string) => address.replace(/^http:/i, 'https:')

/** Prepares a comment for sending: no spaces at the ends, and no more than one empty line in a row. */
export const formatCommentContent = (text: string) => text.trim().replace(/\n{3,}/g, '\n\n')

/** Where the price bubble is on the progress bar of a bargain, in percent. */
export function getRateBubbleOffset(rate: number | string): number | undefined {
  const percent = Number(rate)
  if (percent >= 0 && percent <= 40) return 0
  if (percent > 40 && percent <= 60) return 28
  if (percent > 60 && percent <= 100) return 55
  return undefined
}

/** Hides the middle of a phone number: 138****5678. A short number isn't changed. */
export function maskPhone(phone: string | number = '') {
  const digits = String(phone)
  return digits.length < 7 ? digits : `${digits.slice(0, 3)}****${digits.slice(-4)}`
}

/**
 * The eleven digits of a mobile number that was typed or pasted: +86 138 0013 8000 gives 13800138000. The country code stays
 * until the number after it is complete. Otherwise digits would disappear while the user types.
 */
export function mobileDigits(typed: string) {
  const [, countryCode = '', number = ''] = typed.replace(/\D/g, '').match(/^((?:00)?86(?=1))?(\d{0,11})/)!
  return number.length === 11 ? number : countryCode + number
}
