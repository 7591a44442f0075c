/** A section's edges, in pixels from the top of the page's frame. */
interface Box {
  top: number
  bottom: number
}

/**
 * A score for how likely it is that the user reads this section. The header covers 40 pixels, so a section that begins right
 * below it counts as if it began at the top.
 */
function score({ top, bottom }: Box, height: number) {
  if (bottom < 0 || top >= height) return 0
  if (top < 0 && bottom <= height) return bottom - top < height ? 99 : (bottom / height) * 100
  return ((height - (top - 40)) / height) * 100
}

/**
 * The index of the section that the user reads, in a frame of this height. If several have the same score, the first one wins.
 */
export function sectionInView(boxes: Box[], height: number) {
  // The user has scrolled past all sections, to the recommendations. All scores would be equal, and the first section would win.
  if (boxes.every(({ bottom }) => bottom < 0)) return boxes.length - 1
  const scores = boxes.map((box) => score(box, height))
  return scores.indexOf(Math.max(...scores))
}
