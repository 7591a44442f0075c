/** Scrolls a row sideways until the item is in the middle, so that the user can see and tap its neighbours. */
export function showInMiddle(row: HTMLElement, item?: Element | null) {
  if (!item) return
  const [frame, place] = [row.getBoundingClientRect(), item.getBoundingClientRect()]
  row.scrollLeft += place.left - frame.left - (frame.width - place.width) / 2
}
