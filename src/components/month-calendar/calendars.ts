import type { PropType } from 'vue'
import type { Loose } from '@/common/api/records'
import { parseDay } from '@/common/utils/dates'
import type { Cell } from './monthDay'

/** The server's data for a day. Each calendar reads only some of these fields, see `Calendar`. */
export interface DayRecord {
  full_date?: string
  date?: string
  is_course?: Loose
  is_live?: Loose
  /** A short text, shown above the day. */
  extra?: string
}

export interface DayClick {
  date: string
  /** 2025-03 */
  month: string
  /** 1: the user picked a day. 0: the user went to another month, and `date` is its first day. */
  type: 0 | 1
  /** For example 星期三. Only for a picked day. */
  week?: string
}

export const calendarProps = {
  /** The weekday on which a row starts, from 0 (Sunday) to 6 (Saturday). 7 is Sunday, too. */
  weekstart: { type: Number, default: 0 },
  markDays: Array as PropType<string[] | null>,
  /** Undefined until the data has loaded. Until then, no day is marked "无". */
  monthDayData: Array as PropType<DayRecord[] | null>,
  headerBar: { type: Boolean, default: true },
  /** If false, a calendar that can be folded shows only the current week at first. */
  open: { type: Boolean, default: true },
  collapsible: { type: Boolean, default: true },
  disabledAfter: Boolean,
  /** The colour of the chosen day, the tags and the buttons. */
  systemColor: { type: String, default: '#4d7df9' },
  /** The colour of today when another day is chosen, and of the dots for courses. */
  systemColorOp: { type: String, default: '#a8c0ff' },
}

export interface Calendar {
  canPick: (day: string, today: string, disabledAfter: boolean) => boolean
  /** `day` is the field of a `DayRecord` with its date, `event` the field that says whether something takes place. */
  day: 'full_date' | 'date'
  event: 'is_course' | 'is_live'
  dot: 'strong' | 'soft'
  weekend: string
  greyPast?: boolean
  /** Marks future days without an event with "无". */
  marksEmptyDays?: boolean
  hasTags?: boolean
  roundArrows?: boolean
  /** The user can fold the calendar to one week. All other calendars are always six rows high. */
  folds?: boolean
}

const courses = { day: 'full_date', event: 'is_course', dot: 'soft', weekend: 'text-black', greyPast: true } as const

export type CalendarKind = 'appoint' | 'camp' | 'tarn'

export const calendars: Record<CalendarKind, Calendar> = {
  appoint: {
    ...courses,
    canPick: (day, today, disabledAfter) => day === today || (day > today && !disabledAfter),
    marksEmptyDays: true,
  },
  camp: {
    ...courses,
    canPick: (day, today) => day >= today,
    hasTags: true,
    roundArrows: true,
  },
  tarn: {
    canPick: (day, today, disabledAfter) => day <= today || !disabledAfter,
    day: 'date',
    event: 'is_live',
    dot: 'strong',
    weekend: 'text-ink-3',
    folds: true,
  },
}

/** The colours of a day's number and of the circle behind it. */
export function dayClasses({ day, isCurM }: Cell, { greyPast, weekend }: Calendar, today: string, isChosen: boolean) {
  if (isChosen) return 'bg-[var(--strong)] text-white font-semibold'
  if (!isCurM) return 'text-white/30'
  if (day === today) return 'bg-[var(--soft)] text-white font-semibold'
  if (greyPast && day < today) return 'text-[#bbbbbb]'
  return [0, 6].includes(parseDay(day).getDay()) ? weekend : 'text-[#444444]'
}

/** The colour of the dot on a day. It must differ from the colour of the circle behind it. */
export function dotClasses({ day }: Cell, { dot }: Calendar, today: string, isChosen: boolean) {
  if (day === today || (dot === 'strong' && isChosen)) return 'bg-white'
  return dot === 'strong' ? 'bg-[var(--strong)]' : 'bg-[var(--soft)]'
}
