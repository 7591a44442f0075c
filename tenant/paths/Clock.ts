import type { ClockPaths } from '../../src/common/api/Clock'
import { finishHomework } from '../rules/practices.ts'
import { watermarkOf } from '../rules/questions.ts'
import { isSame, Refused, rowOf } from '../rules/rows.ts'
import { productOf } from '../seeds/products.ts'
import type { Handlers } from './handlers.ts'

export const clock: Handlers<ClockPaths> = {
  // a product sets the same questions every day
  '/Clock/info': ({ product_id }, { user, world }) => {
    const set = world.library.homework.find(
      ({ kind, product }) => kind === 'clockproduct' && isSame(product, product_id),
    )
    if (!set) throw new Refused('当天没有打卡任务')
    return {
      task: { id: set.id, question_ids: set.questions.join() },
      info: { ...watermarkOf(world, set.product, user), product: { name: productOf(set.product).name } },
    }
  },
  '/Clock/homeWorkSubmit': ({ content_id }, { me, world }) => {
    const { id, daySign = '' } = rowOf(world.library.clockTasks, content_id)
    finishHomework(me(), id)
    return daySign
  },
}
