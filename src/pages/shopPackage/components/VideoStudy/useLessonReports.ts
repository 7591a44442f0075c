import { reactive } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiStudyLog, type Lesson } from '@/common/api/study'
import { apiTrainCampLog } from '@/common/api/TrainCamp'
import { useStudyReports } from '@/common/lesson/useStudyReports'
import { unlessEmpty } from '@/common/utils/loose'

interface Options {
  /** 0 for a course's lesson, anything else for a camp's. */
  comefrom: Loose
  countsFromPlace?: boolean
  /** Called when the server has saved the user's progress in a course's lesson. */
  reported?: () => unknown
}

/**
 * Reports the user's progress in a lesson of a course or a camp. The server can answer the report of a course's lesson with a
 * picture, which the user then sees.
 */
export function useLessonReports(lesson: () => Lesson, { comefrom, countsFromPlace, reported }: Options) {
  const picture = reactive({ src: '', isShown: false })

  async function report(source_id: Loose, time: number) {
    if (Number(comefrom) !== 0) return apiTrainCampLog({ source_id, time }, { quiet: true })
    const src = unlessEmpty(await apiStudyLog({ source_id, time }, { quiet: true }))
    reported?.()
    if (src) Object.assign(picture, { src, isShown: true })
  }

  return { reports: useStudyReports(lesson, report, { countsFromPlace }), picture }
}
