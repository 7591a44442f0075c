import { expect, it } from 'vitest'
import { sectionInView } from './sectionInView'

// three sections that touch, given by their four edges, in a frame of 600
it.each([
  ['at the top of the page', [0, 700, 1500, 2000], 0],
  ['a long one that fills the frame', [-900, -200, 900, 1400], 1],
  ['a long one that still has most of the frame', [-400, 350, 1500, 2000], 0],
  ['a long one that has lost it', [-450, 300, 1500, 2000], 1],
  ['a short one that is cut, over one that fills most of the frame', [-400, 100, 1500, 2000], 0],
  ['until the next has come up to the header', [-460, 40, 1500, 2000], 1],
  ['a short one wholly in sight, over the one below it', [-600, 100, 300, 900], 1],
  ['the last, when all have passed', [-2100, -1400, -600, -100], 2],
])('marks %s', (_, edges, position) => {
  const boxes = edges.slice(1).map((bottom, place) => ({ top: edges[place]!, bottom }))
  expect(sectionInView(boxes, 600)).toBe(position)
})
