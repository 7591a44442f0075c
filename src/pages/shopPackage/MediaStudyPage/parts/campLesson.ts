import type { apiTrainCampGetSource } from '@/common/api/TrainCamp'
import type { Lesson } from '@/common/api/study'
import { asNumber, unlessEmpty } from '@/common/utils/loose'

type CampLesson = Awaited<ReturnType<typeof apiTrainCampGetSource>>

/** A camp's lesson as it is played. It is reported by the id that it has in the camp, and starts over once it is done. */
export function campLesson({ id, material, study }: CampLesson): Lesson {
  const progress = unlessEmpty(study)
  if (!progress) return { ...material, id }
  const isDone = asNumber(progress.last_time) >= asNumber(material.time)
  return { ...material, id, last_time: isDone ? 0 : progress.last_time }
}
