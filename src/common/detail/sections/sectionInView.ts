/** A section's edges, in pixels from the top of the page's frame. */
interface Box {
  top: number
  bottom: number
}

/** How much of the reader's attention a section has. A header of 40 pixels counts in favour of what begins below it. */
function score({ top, bottom }: Box, height: number) {
  if (bottom < 0 || top >= height) return 0
  if (top < 0 && bottom <= height) return bottom - top < height ? 99 : (bottom / height) * 100
  return ((height - (top - 40)) / height) * 100
}

/** The position of the section that is being read in a frame of this height; of equal ones the first. */
export function sectionInView(boxes: Box[], height: number) {
  // below the last section, among the recommendations, all would score alike and the first would win
  if (boxes.every(({ bottom }) => bottom < 0)) return boxes.length - 1
  const scores = boxes.map((box) => score(box, height))
  return scores.indexOf(Math.max(...scores))
}
