/** Helpers for everything that the user can drag. */

export const scrollsSideways = (element: Element) =>
  element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX)

export function swallow(event: Event) {
  event.preventDefault()
  event.stopPropagation()
}

/** Stops the click that the browser fires at the end of a drag. */
export function swallowClick() {
  addEventListener('click', swallow, true)
  setTimeout(() => removeEventListener('click', swallow, true))
}
