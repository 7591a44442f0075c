import type { Loose, Maybe } from '@/common/api/records'
import { ClassType, type BookingPreview, type CoursePack } from '@/common/api/ScheduleCourse'
import { getWeekdayName } from '@/common/utils/dates'
import { aboveZero, atCode, isValue, listOf, unlessEmpty } from '@/common/utils/loose'

/** Several classes that are booked together. The learner signs in to each of them and reviews it. */
export const isPack = ({ class_type }: { class_type: Loose }) => isValue(class_type, ClassType.pack)
/** A private lesson. The learner chooses when it starts. */
export const isPrivate = ({ class_type }: { class_type: Loose }) => isValue(class_type, ClassType.private)

/** The first and the last day of a pack. */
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

/** The facts about a class, line by line. A pack shows no place, because its classes can be in different rooms. */
export function factsOf(taughtClass: ClassInFacts) {
  const day = `${taughtClass.class_time_date}丨${getWeekdayName(taughtClass.class_time_date)}`
  const times = [`${day}丨${taughtClass.start_time}-${taughtClass.end_time}`, day, packDays(taughtClass.ctable)]
  const always = [
    { label: '时间', value: atCode(times, taughtClass.class_type) },
    ...(aboveZero(taughtClass.duration) ? [{ label: '课时', value: `${taughtClass.duration}分钟/节` }] : []),
  ]
  if (isPack(taughtClass)) return always
  const { shop, name } = taughtClass.room
  return [...always, { label: '地点', value: shop.address }, { label: '教室', value: [shop.name, name].join('') }]
}

/** The teacher of a class, and the first assistant. */
export function teachersOf(taughtClass: ClassInFacts) {
  if (isPack(taughtClass)) return []
  return [
    ...listOf([unlessEmpty(taughtClass.teacher)]).map((teacher) => ({ ...teacher, part: '(主讲)' })),
    ...listOf(taughtClass.assistant)
      .slice(0, 1)
      .map((teacher) => ({ ...teacher, part: '(助教)' })),
  ]
}
