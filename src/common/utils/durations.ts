import { twoDigits } from './dates'

/** Write seconds as a clock does. The largest unit can have more than two digits. */

const joined = (...parts: number[]) => parts.map(twoDigits).join(':')

/** 7200 seconds give 120:00. */
export const minutesText = (seconds: number) => joined(seconds / 60, seconds % 60)

/** 360000 seconds give 100:00:00. */
export const hoursText = (seconds: number) => joined(seconds / 3600, (seconds / 60) % 60, seconds % 60)

/** 360000 seconds give 4天04:00:00. Less than a day is written as in `hoursText`. */
export function daysText(seconds: number) {
  const days = Math.floor(seconds / 86400)
  return `${days ? `${days}天` : ''}${hoursText(seconds % 86400)}`
}
