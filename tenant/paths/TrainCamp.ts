import type { TrainCampPaths } from '../../src/common/api/TrainCamp'
import { campRowOf, lessonsOf } from '../rules/lessons.ts'
import { setOf } from '../rules/library.ts'
import { finishHomework } from '../rules/practices.ts'
import { wareOf } from '../rules/products.ts'
import { pageOf, rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

export const trainCamp: Handlers<TrainCampPaths> = {
  '/TrainCamp/course': ({ product_id, attr_id, ...page }, { me, world }) => {
    me()
    const camp = wareOf(world, product_id)
    rowOf(camp.specs, attr_id)
    return pageOf(lessonsOf(world.library, camp.id), page).map(campRowOf)
  },
  '/TrainCamp/homeWorkSubmit': ({ course_id }, { me, world }) =>
    finishHomework(me(), setOf(world.library, 'traincamp', course_id).id),
}
