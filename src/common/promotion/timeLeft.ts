import { twoDigits } from '@/common/utils/dates'

export interface Field {
  digits: string
  /** What stands behind the digits. */
  unit: string
}

interface Face {
  /** Behind days, hours, minutes and seconds. */
  units: string[]
  /** How many fields stand there at the least, counted from the seconds: with digits, and without. */
  shortest: number
  blank: number
  /** What each field reads when the time is up. */
  zero: string
}

const faces = {
  seckill: { units: ['天', '时', '分', '秒'], shortest: 2, blank: 2, zero: '00' },
  discount: { units: ['天', '时', '分', '秒'], shortest: 3, blank: 3, zero: '0' },
  band: { units: ['天', ':', ':', ''], shortest: 2, blank: 3, zero: '00' },
} satisfies Record<string, Face>

export type FaceName = keyof typeof faces

/** Whole seconds from `now`, in milliseconds, to `end`, in seconds; -1 ever after. Nothing while the end is unknown. */
export const secondsUntil = (end: number, now: number) => (end ? Math.max(-1, Math.floor(end - now / 1000)) : undefined)

/** What a face shows for the seconds that remain. Days and hours that have run out are left off. */
export function fieldsOf(face: FaceName, seconds?: number): Field[] {
  const { units, shortest, blank, zero } = faces[face]
  const last = (count: number, digits: (place: number) => string) =>
    units.map((unit, place) => ({ digits: digits(place), unit })).slice(-count)

  if (seconds === undefined) return last(blank, () => '')
  if (seconds < 0) return last(shortest, () => zero)
  const days = Math.floor(seconds / 86400)
  const digits = [String(days), ...[(seconds / 3600) % 24, (seconds / 60) % 60, seconds % 60].map(twoDigits)]
  return last(days ? 4 : seconds >= 3600 ? 3 : shortest, (place) => digits[place] ?? '')
}
