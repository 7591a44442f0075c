/*
 * Answers the study statistics by adding up the signed-in user's practices at the time of the
 * request, so two practices on one date count as one day.
 */
import type { StudyPaths } from '../src/common/api/study'
import type { Handlers } from './handlers.ts'
import { savingsCards } from './seeds/benefits.ts'

export const study: Handlers<StudyPaths> = {
  '/study/getStudyStatistics': (_, { me, world }) => {
    const { practices } = me().has
    // Doubles as flag and guard: with a college it is 0, which also makes `saving_card_id` 0
    // instead of a card's id.
    const shop = world.college ? 0 : 1
    return {
      day: new Set(practices.map(({ create_time }) => create_time.slice(0, 10))).size,
      total_count: practices.reduce((sum, { total_question }) => sum + Number(total_question), 0),
      total_time: String(practices.reduce((sum, { minutes }) => sum + minutes, 0)),
      open_sign_task: shop,
      is_sign: 0,
      saving_card_id: shop && savingsCards[0].id,
      integral_center: shop,
    }
  },
}
