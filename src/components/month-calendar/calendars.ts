import type { PropType } from 'vue'
import type { Loose } from '@/common/api/records'
import { parseDay } from '@/common/utils/dates'
import type { Cell } from './monthDay'

/** What a page knows of a day. Each calendar reads the fields that its server family answers. */
export interface DayRecord {
  full_date?: string
  date?: string
  is_course?: Loose
  is_live?: Loose
  /** A short text that stands above the day. */
  extra?: string
}

export interface DayClick {
  date: string
  /** 2025-03 */
  month: string
  /** 1: a day was picked. 0: another month is shown, `date` is its first day. */
  type: 0 | 1
  /** 星期三, of a picked day. */
  week?: string
}

export const calendarProps = {
  /** The weekday that opens a row: 0 Sunday to 6 Saturday, 7 Sunday again. */
  weekstart: { type: Number, default: 0 },
  markDays: Array as PropType<string[] | null>,
  /** Undefined until it has arrived: no day is said to have nothing before. */
  monthDayData: Array as PropType<DayRecord[] | null>,
  headerBar: { type: Boolean, default: true },
  /** False starts a calendar that can be folded on the week of today. */
  open: { type: Boolean, default: true },
  collapsible: { type: Boolean, default: true },
  disabledAfter: Boolean,
  /** The chosen day, tags and buttons. */
  systemColor: { type: String, default: '#4d7df9' },
  /** Today while another day is chosen, and the dots of courses. */
  systemColorOp: { type: String, default: '#a8c0ff' },
}

export interface Calendar {
  canPick: (day: string, today: string, disabledAfter: boolean) => boolean
  /** Where a record names its day, and says that something takes place. */
  day: 'full_date' | 'date'
  event: 'is_course' | 'is_live'
  dot: 'strong' | 'soft'
  weekend: string
  greyPast?: boolean
  /** Says "无" on the days to come without an event. */
  saysNone?: boolean
  hasTags?: boolean
  roundArrows?: boolean
  /** Can be folded to one week; the others are six rows high in every month. */
  folds?: boolean
}

const courses = { day: 'full_date', event: 'is_course', dot: 'soft', weekend: 'text-black', greyPast: true } as const

export type CalendarKind = 'appoint' | 'camp' | 'tarn'

export const calendars: Record<CalendarKind, Calendar> = {
  appoint: {
    ...courses,
    canPick: (day, today, disabledAfter) => day > today && !disabledAfter,
    saysNone: true,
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

/** The colours of a day's disc and number. */
export function dayFace({ day, isCurM }: Cell, { greyPast, weekend }: Calendar, today: string, isChosen: boolean) {
  if (isChosen) return 'bg-[var(--strong)] text-white font-semibold'
  if (!isCurM) return 'text-white/30'
  if (day === today) return 'bg-[var(--soft)] text-white font-semibold'
  if (greyPast && day < today) return 'text-[#bbbbbb]'
  return [0, 6].includes(parseDay(day).getDay()) ? weekend : 'text-[#444444]'
}

/** The colour of the dot on a day's disc, which a disc of the same colour would hide. */
export function dotFace({ day }: Cell, { dot }: Calendar, today: string, isChosen: boolean) {
  if (day === today || (dot === 'strong' && isChosen)) return 'bg-white'
  return dot === 'strong' ? 'bg-[var(--strong)]' : 'bg-[var(--soft)]'
}
