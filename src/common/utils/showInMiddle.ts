/** Scrolls a row sideways until an item stands in its middle, so that the neighbours can be seen and tapped. */
export function showInMiddle(row: HTMLElement, item?: Element | null) {
  if (!item) return
  const [frame, place] = [row.getBoundingClientRect(), item.getBoundingClientRect()]
  row.scrollLeft += place.left - frame.left - (frame.width - place.width) / 2
}
