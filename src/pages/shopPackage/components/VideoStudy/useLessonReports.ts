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
  /** The server has noted how far the user is in a course's lesson. */
  reported?: () => unknown
}

/** Reports on a lesson of a course or a camp. The tenant may answer a course's report with a picture for the user. */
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
