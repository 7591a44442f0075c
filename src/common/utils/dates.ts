/** The whole part of a number, with at least two digits: 7.9 gives 07. */
export const twoDigits = (number: number) => String(Math.floor(number)).padStart(2, '0')

/** A day as the server writes it: 2025-03-05. */
export const dayText = (date: Date) =>
  [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-')

/** Parses a day in local time. `new Date('2025-03-05')` is midnight UTC, which is the day before in America. */
export function parseDay(text: string) {
  const [year = NaN, month = NaN, day = NaN] = text.split(/\D+/).map(Number)
  return new Date(year, month - 1, day)
}

/** Today as 2025-03-05, or with style 1 as 2025年03月05日. */
export function formatToday(style?: number | string) {
  const today = dayText(new Date())
  if (Number(style) !== 1) return today
  const [year, month, day] = today.split('-')
  return `${year}年${month}月${day}日`
}

/** The month of a day, 2025年03月. Without a day it is the current month. */
export function formatMonthLabel(date?: string) {
  const [year, month] = (date || dayText(new Date())).split('-')
  return `${year}年${month}月`
}

export const weekdayLetters = ['日', '一', '二', '三', '四', '五', '六']

export const getWeekdayName = (date: string) => `星期${weekdayLetters[parseDay(date).getDay()]}`
