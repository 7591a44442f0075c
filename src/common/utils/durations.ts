import { twoDigits } from './dates'

/** Seconds as clocks show them. The largest unit has as many digits as it needs. */

const joined = (...parts: number[]) => parts.map(twoDigits).join(':')

/** 120:00 are two hours. */
export const minutesText = (seconds: number) => joined(seconds / 60, seconds % 60)

/** 100:00:00 are four days and four hours. */
export const hoursText = (seconds: number) => joined(seconds / 3600, (seconds / 60) % 60, seconds % 60)

/** 4天04:00:00; below one day as `hoursText`. */
export function daysText(seconds: number) {
  const days = Math.floor(seconds / 86400)
  return `${days ? `${days}天` : ''}${hoursText(seconds % 86400)}`
}
