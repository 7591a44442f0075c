/*
 * Serves the feedback form to signed-in users: the types to choose from, and a handler that
 * appends an entry to the world. `void` drops the length that `push` returns.
 */
import type { AdvicePaths } from '../../src/common/api/advice'
import { now } from '../rules/dates.ts'
import type { Handlers } from './handlers.ts'

export const advice: Handlers<AdvicePaths> = {
  '/advice/types': (_, { me }) => me() && ['功能异常', '题目有误', '课程内容', '订单与售后', '产品建议', '其他'],
  '/advice/add': ({ type, content, phone, imgs }, { me, world }) =>
    void world.advice.push({ user_id: me().record.id, type, content, phone, imgs, create_time: now() }),
}
