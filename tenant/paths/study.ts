import type { StudyPaths } from '../../src/common/api/study'
import { keepSecond, lessonFor, lessonsOf, reportsEvery, studyOf, taughtIn } from '../rules/lessons.ts'
import { wareOf } from '../rules/products.ts'
import { hasSignedIn, rewardsSignIns } from '../rules/signIns.ts'
import { pictureFor } from '../seeds/lessons.ts'
import type { Handlers } from './handlers.ts'

export const study: Handlers<StudyPaths> = {
  '/study/source': ({ source_id }, { user, world }) => {
    const lesson = lessonFor(world, user, source_id)
    const { id, name, file_type, url, content } = lesson
    const video = file_type === 'live_video' ? { video_id: id, player_token: `play-${id}` } : null
    return { id, name, file_type, url, content, video, last_time: studyOf(user, lesson).last_time }
  },
  '/study/log': ({ source_id, time }, { me, world }) => {
    const lesson = lessonFor(world, me(), source_id)
    const { furthest } = studyOf(me(), lesson)
    keepSecond(me(), lesson, time)
    // Wait for the second report. A user who has left before wouldn't see the picture.
    return (furthest < reportsEvery && time >= reportsEvery && pictureFor[lesson.id]) || null
  },
  '/study/lastProcess': ({ product_id }, { me, world }) => {
    // Documents open outside the lesson page, so the user can't continue them there.
    const lessons = lessonsOf(world.library, ...taughtIn(world, wareOf(world, product_id), me())).filter(
      ({ file_type }) => file_type !== 'word',
    )
    const last = me().has.studies.find((study) => lessons.some(({ id }) => id === study.lesson))
    const lesson = lessons.find(({ id }) => id === last?.lesson)
    if (!lesson) return null
    return { last_source_id: lesson.id, last_time: studyOf(me(), lesson).last_time, catalog_id: lesson.chapter }
  },
  '/study/getStudyStatistics': (_, { me, world }) => {
    const { practices } = me().has
    const shop = Number(rewardsSignIns(world))
    return {
      day: new Set(practices.map(({ create_time }) => create_time.slice(0, 10))).size,
      total_count: practices.reduce((sum, { answers }) => sum + answers.size, 0),
      total_time: String(Math.round(practices.reduce((sum, { seconds }) => sum + seconds, 0) / 60)),
      open_sign_task: shop,
      is_sign: Number(hasSignedIn(me())),
      saving_card_id: shop && world.savingsCards[0].id,
      integral_center: shop,
    }
  },
}
