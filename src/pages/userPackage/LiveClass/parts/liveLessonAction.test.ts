/*
 * Lays each row's fields over a lesson that is over and has a playable recording, then checks the
 * button or text that results.
 */
import { expect, it } from 'vitest'
import { liveLessonAction } from './liveLessonAction'

/**
 * The negative `is_join` matters: 1, 0 and 2 each return before the recording is looked at.
 */
const over = {
  is_join: -1,
  live_status: 2,
  live_status_str: '已结束',
  playback_status: 100,
  playback_status_str: '转码中',
}

it.each<[state: object, offered: string | undefined, isNow?: boolean]>([
  [{ is_join: 1 }, '进入教室'],
  [{ is_join: '0' }, '预约直播'],
  [{ is_join: 2 }, undefined],
  [{}, '看回放'],
  [{ playback_status: 20 }, '转码中'],
  [{ live_status: 0 }, '已结束'],
  [{ live_status: '1', class_status: 1 }, '看回放'],
  [{ live_status: 1, class_status: 1 }, '已结束', true],
  [{ live_status: 1, class_status: 0 }, '看回放', true],
  [{ live_status: 2, class_status: 1 }, '看回放', true],
])('a finished lesson, except with %o, offers %s', (state, offered, isNow) => {
  // Takes the text from either shape of the result. No result becomes `{}`, whose first value is
  // undefined.
  expect(Object.values(liveLessonAction({ ...over, ...state }, { isNow }) ?? {})[0]).toBe(offered)
})
