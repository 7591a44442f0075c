import type { TrainCampPaths } from '../../src/common/api/TrainCamp'
import { setOf } from '../rules/library.ts'
import { finishHomework } from '../rules/practices.ts'
import type { Handlers } from './handlers.ts'

export const trainCamp: Handlers<TrainCampPaths> = {
  '/TrainCamp/homeWorkSubmit': ({ course_id }, { me, world }) =>
    finishHomework(me(), setOf(world.library, 'traincamp', course_id).id),
}
