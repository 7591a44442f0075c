import type { apiTrainCampGetSource } from '@/common/api/TrainCamp'
import type { Lesson } from '@/common/api/study'
import { asNumber, unlessEmpty } from '@/common/utils/loose'

type CampLesson = Awaited<ReturnType<typeof apiTrainCampGetSource>>

/**
 * Turns a camp's lesson into one for the player. It keeps the id that it has in the camp, because its progress is reported with
 * this id. A finished lesson starts from the beginning.
 */
export function campLesson({ id, material, study }: CampLesson): Lesson {
  const progress = unlessEmpty(study)
  if (!progress) return { ...material, id }
  const isDone = asNumber(progress.last_time) >= asNumber(material.time)
  return { ...material, id, last_time: isDone ? 0 : progress.last_time }
}
