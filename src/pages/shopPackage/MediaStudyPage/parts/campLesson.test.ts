import { expect, it } from 'vitest'
import { campLesson } from './campLesson'

const material = { id: 7, file_type: 'video' as const, url: '/a.mp4', time: '600' }

it.each([
  [{ last_time: 30 }, 30],
  [{ last_time: '600' }, 0],
  [undefined, undefined],
])('with the progress %o, the lesson starts at %s', (study, last_time) => {
  const { id, last_time: start } = campLesson({ id: 901, material, study })
  expect([id, start]).toEqual([901, last_time])
})
