import { expect, it } from 'vitest'
import { sectionInView } from './sectionInView'

// Three sections that touch each other, given by their four edges, in a frame that is 600 pixels high.
it.each([
  ['the first one at the top of the page', [0, 700, 1500, 2000], 0],
  ['a long one that fills the frame', [-900, -200, 900, 1400], 1],
  ['a long one that still fills most of the frame', [-400, 350, 1500, 2000], 0],
  ['the next one when it fills most of the frame', [-450, 300, 1500, 2000], 1],
  ['a short one that is cut off, and not the next one, which fills most of the frame', [-400, 100, 1500, 2000], 0],
  ['the next one when it has reached the header', [-460, 40, 1500, 2000], 1],
  ['a short one that is fully visible, and not the one below it', [-600, 100, 300, 900], 1],
  ['the last one when the user has scrolled past all', [-2100, -1400, -600, -100], 2],
])('marks %s', (_, edges, position) => {
  const boxes = edges.slice(1).map((bottom, index) => ({ top: edges[index]!, bottom }))
  expect(sectionInView(boxes, 600)).toBe(position)
})
