/*
 * Checks the next step and the destination of tasks, with codes given as numbers and as strings.
 */
import { expect, it } from 'vitest'
import { stepOf, destinationOf } from './pointTasks'

// A claim needs exactly 1 in `can_revieve`, but whatever isn't 0 in `is_revieve` counts as
// claimed.
it.each([
  [1, 0, 'claim'],
  ['1', '0', 'claim'],
  [1, 1, 'done'],
  [0, 0, 'do'],
  [2, 0, 'do'],
  // The points are claimed, though the task isn't done today.
  [0, 1, 'done'],
  [1, 2, 'done'],
])('if done is %j and claimed is %j, the next step is "%s"', (can_revieve, is_revieve, step) => {
  expect(stepOf({ can_revieve, is_revieve })).toBe(step)
})

// 22 has no entry and '' becomes 0, so both fall back to the home page.
it.each([
  [21, '/pages/userPackage/MyUserInfo/MyUserInfo'],
  ['28', '/pages/userPackage/MyStudyPage/MyClockPage'],
  [26, 'code'],
  [20, 'home'],
  [22, 'home'],
  ['', 'home'],
])('a task with the source %j opens %s', (source, destination) => {
  expect(destinationOf(source)).toBe(destination)
})
