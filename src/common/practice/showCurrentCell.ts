import { nextTick } from 'vue'

/** Scrolls an answer sheet's cells to the question that the user is at. */
export async function showCurrentCell(cells: HTMLElement) {
  // the sheet around them is shown a moment later, and has no size until then
  await nextTick()
  const cell = cells.querySelector('[aria-current]')
  if (cell)
    cells.scrollTop = cell.getBoundingClientRect().top - cells.getBoundingClientRect().top - cells.clientHeight / 2
}
