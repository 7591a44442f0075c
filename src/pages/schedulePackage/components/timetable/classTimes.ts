import { ClassType, type ClassTimeRecord } from '@/common/api/ScheduleCourse'
import type { Loose } from '@/common/api/records'
import { atCode, isValue } from '@/common/utils/loose'

export const classTypeName = (type: Loose) => atCode(['班课', '私教'], type) ?? '课包'

/** What a private lesson shows as its time: that the learner can choose it, the tenant's label, or the hours. */
export type PrivateHour = 'choice' | 'label' | 'hours'

export function hourText(
  {
    class_type,
    start_time,
    end_time,
    title_pre,
  }: Pick<ClassTimeRecord, 'class_type' | 'start_time' | 'end_time' | 'title_pre'>,
  privateHour: PrivateHour,
) {
  if (!isValue(class_type, ClassType.private) || privateHour === 'hours') return `${start_time}-${end_time}`
  return privateHour === 'choice' ? '自选时间' : title_pre
}
