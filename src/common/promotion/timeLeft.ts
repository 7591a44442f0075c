import { twoDigits } from '@/common/utils/dates'

export interface Field {
  digits: string
  /** The text after the digits. */
  unit: string
}

interface Face {
  /** The texts after days, hours, minutes and seconds. */
  units: string[]
  /** The lowest number of fields, counted from the seconds: `shortest` with digits, `blank` without. */
  shortest: number
  blank: number
  /** What each field shows when the time is up. */
  zero: string
}

const faces = {
  seckill: { units: ['天', '时', '分', '秒'], shortest: 2, blank: 2, zero: '00' },
  discount: { units: ['天', '时', '分', '秒'], shortest: 3, blank: 3, zero: '0' },
  band: { units: ['天', ':', ':', ''], shortest: 2, blank: 3, zero: '00' },
} satisfies Record<string, Face>

export type FaceName = keyof typeof faces

/** The whole seconds from `now`, in milliseconds, to `end`, in seconds. After the end it is -1, and without an end undefined. */
export const secondsUntil = (end: number, now: number) => (end ? Math.max(-1, Math.floor(end - now / 1000)) : undefined)

/** The fields for the seconds that are left. Days and hours are left out when they are 0. */
export function fieldsOf(face: FaceName, seconds?: number): Field[] {
  const { units, shortest, blank, zero } = faces[face]
  const last = (count: number, digits: (place: number) => string) =>
    units.map((unit, index) => ({ digits: digits(index), unit })).slice(-count)

  if (seconds === undefined) return last(blank, () => '')
  if (seconds < 0) return last(shortest, () => zero)
  const days = Math.floor(seconds / 86400)
  const digits = [String(days), ...[(seconds / 3600) % 24, (seconds / 60) % 60, seconds % 60].map(twoDigits)]
  return last(days ? 4 : seconds >= 3600 ? 3 : shortest, (place) => digits[place] ?? '')
}
