import type { StudyPaths } from '../../src/common/api/study'
import { lessonFor } from '../rules/lessons.ts'
import { isSame } from '../rules/rows.ts'
import { savingsCards } from '../seeds/benefits.ts'
import type { Handlers } from './handlers.ts'

export const study: Handlers<StudyPaths> = {
  '/study/source': ({ source_id }, { user, world }) => {
    const { id, name, file_type, url, content } = lessonFor(world, user, source_id)
    return { id, name, file_type, url, content }
  },
  '/study/getStudyStatistics': (_, { me, world }) => {
    const { practices } = me().has
    const shop = isSame(world.settings.know_store_auth_open, 1) ? 1 : 0
    return {
      day: new Set(practices.map(({ create_time }) => create_time.slice(0, 10))).size,
      total_count: practices.reduce((sum, { answers }) => sum + answers.size, 0),
      total_time: String(Math.round(practices.reduce((sum, { seconds }) => sum + seconds, 0) / 60)),
      open_sign_task: shop,
      is_sign: 0,
      saving_card_id: shop && savingsCards[0].id,
      integral_center: shop,
    }
  },
}
