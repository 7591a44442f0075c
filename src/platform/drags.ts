/** What everything needs that can be dragged. */

export const scrollsSideways = (element: Element) =>
  element.scrollWidth > element.clientWidth && /auto|scroll/.test(getComputedStyle(element).overflowX)

export function swallow(event: Event) {
  event.preventDefault()
  event.stopPropagation()
}

/** A drag is no click: takes away the one that the browser makes of its end. */
export function swallowClick() {
  addEventListener('click', swallow, true)
  setTimeout(() => removeEventListener('click', swallow, true))
}
