// The Swedish locale ('sv') writes dates in the server's format.

/** The date `offset` days from today: 2025-03-05. */
export const day = (offset = 0) => new Date(Date.now() + offset * 86_400_000).toLocaleDateString('sv')

/** The current time: 2025-03-05 09:30:00. */
export const now = () => new Date().toLocaleString('sv')

/** The time `hours` hours after the start of today, in seconds since the epoch. */
export const hour = (hours: number) => new Date().setHours(hours, 0, 0, 0) / 1000

/** The date `days` days after `from`. */
export const dayAfter = (from: string, days: number) =>
  new Date(Date.parse(from) + days * 86_400_000).toISOString().slice(0, 10)

/** How many days have passed since a date. */
export const daysSince = (date: string) => Math.round((Date.parse(day()) - Date.parse(date)) / 86_400_000)

export const daysInMonth = (date: string) => new Date(Number(date.slice(0, 4)), Number(date.slice(5, 7)), 0).getDate()

/** 3月5日 */
export const monthAndDay = (date: string) => `${Number(date.slice(5, 7))}月${Number(date.slice(8))}日`

/** 0 is Sunday. */
export const weekdayOf = (date: string) => new Date(date).getUTCDay()

/** A date in the form that the app's calendars need. */
export const calendarDay = (date: string) => ({
  full_date: date,
  day: Number(date.slice(8)),
  week: `周${'日一二三四五六'[weekdayOf(date)]}`,
  is_today: Number(date === day()),
})

/** The time of day `minutes` minutes after `time`: 19:30. */
export function timeAfter(time: string, minutes: number) {
  const [hours, past] = time.split(':').map(Number)
  const sum = hours * 60 + past + minutes
  return [Math.floor(sum / 60), sum % 60].map((part) => String(part).padStart(2, '0')).join(':')
}
