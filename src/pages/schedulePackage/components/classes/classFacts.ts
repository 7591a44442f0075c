import type { Loose, Maybe } from '@/common/api/records'
import { ClassType, type BookingPreview, type CoursePack } from '@/common/api/ScheduleCourse'
import { getWeekdayName } from '@/common/utils/dates'
import { aboveZero, atCode, isValue, listOf, unlessEmpty } from '@/common/utils/loose'

/** A whole course, whose classes are signed in to and reviewed one by one. */
export const isPack = ({ class_type }: { class_type: Loose }) => isValue(class_type, ClassType.pack)
/** Its learner picks when it begins. */
export const isPrivate = ({ class_type }: { class_type: Loose }) => isValue(class_type, ClassType.private)

/** Its first and its last day. */
export function packDays(pack: Maybe<CoursePack> | undefined) {
  const { start_date, end_date } = unlessEmpty(pack) ?? {}
  return start_date ? `${start_date}-${end_date}` : ''
}

export type ClassInFacts = Pick<
  BookingPreview,
  | 'class_type'
  | 'class_time_date'
  | 'start_time'
  | 'end_time'
  | 'duration'
  | 'ctable'
  | 'room'
  | 'teacher'
  | 'assistant'
>

/** What is said of a class, line by line. The classes of a pack may each have a room of their own. */
export function factsOf(of: ClassInFacts) {
  const day = `${of.class_time_date}丨${getWeekdayName(of.class_time_date)}`
  const times = [`${day}丨${of.start_time}-${of.end_time}`, day, packDays(of.ctable)]
  const always = [
    { label: '时间', value: atCode(times, of.class_type) },
    ...(aboveZero(of.duration) ? [{ label: '课时', value: `${of.duration}分钟/节` }] : []),
  ]
  if (isPack(of)) return always
  const { shop, name } = of.room
  return [...always, { label: '地点', value: shop.address }, { label: '教室', value: shop.name + name }]
}

/** Who gives a class: its teacher, and the first of those who help him. */
export function teachersOf(of: ClassInFacts) {
  if (isPack(of)) return []
  return [
    ...listOf([unlessEmpty(of.teacher)]).map((teacher) => ({ ...teacher, part: '(主讲)' })),
    ...listOf(of.assistant)
      .slice(0, 1)
      .map((teacher) => ({ ...teacher, part: '(助教)' })),
  ]
}
