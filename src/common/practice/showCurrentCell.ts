import { nextTick } from 'vue'

/** Scrolls the cells of an answer sheet to the current question. */
export async function showCurrentCell(cells: HTMLElement) {
  // The sheet is only shown in the next tick, and has no size until then.
  await nextTick()
  const cell = cells.querySelector('[aria-current]')
  if (cell)
    cells.scrollTop = cell.getBoundingClientRect().top - cells.getBoundingClientRect().top - cells.clientHeight / 2
}
