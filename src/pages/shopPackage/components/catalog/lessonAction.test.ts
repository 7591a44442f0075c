/*
 * Checks the button of a lesson's row by ownership, file type and the lesson being studied. An
 * owned document stays downloadable even while its own id is playing.
 */
import { expect, it } from 'vitest'
import { lessonAction } from './lessonAction'

it.each([
  [false, 'video', '1', 7, 'try'],
  [false, 'word', 1, 0, 'try'],
  [false, 'word', 0, 0, 'buy'],
  [true, 'video', 1, 0, 'study'],
  [true, 'word', 0, 7, 'download'],
  [true, 'audio', 0, '7', undefined],
] as const)('owned %s, a %s with is_see %j, while lesson %j plays: %s', (isPay, file_type, is_see, studyId, action) => {
  expect(lessonAction({ id: 7, file_type, is_see }, { isPay, studyId })).toBe(action)
})
