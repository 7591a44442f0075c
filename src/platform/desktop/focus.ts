/** Keeps the keyboard's focus in the top layer: the topmost modal or sheet, or the top page if none is open. */

const all = (selector: string, within: ParentNode = document) => [...within.querySelectorAll<HTMLElement>(selector)]
const isSeen = (element: Element) => element.getClientRects().length > 0 && !element.closest('.page-covered')
/** Whether something lies above the middle of the element. */
function isCovered(element: Element) {
  const { left, top, width, height } = element.getBoundingClientRect()
  return !element.contains(document.elementFromPoint(left + width / 2, top + height / 2))
}
const level = (element: Element) => Number(getComputedStyle(element).zIndex) || 0

export const topPopup = () =>
  all('.van-popup:not(.van-toast):not([class*=leave-active])')
    .filter(isSeen)
    .sort((a, b) => level(a) - level(b))
    .pop()

const lastFocus = new WeakMap<Element, HTMLElement>()
const layerOf = ({ target }: Event) => (target as Element).closest?.('.van-popup, .page')

function forgetFocus(event: Event) {
  const layer = layerOf(event)
  if (layer) lastFocus.delete(layer)
}

export function rememberFocus() {
  addEventListener('focusin', (event) => {
    const layer = layerOf(event)
    if (layer) lastFocus.set(layer, event.target as HTMLElement)
  })
  // With a click or Tab, the user moves the focus. So `restoreFocus` must not put it back.
  addEventListener('mousedown', forgetFocus)
  addEventListener('keydown', (event) => event.key === 'Tab' && forgetFocus(event))
}

/**
 * If the focus is in a layer that is covered or closed, moves it to the element that had it last in the top layer. Call
 * this only when the user presses a key: on a phone, a field that gets the focus opens the keyboard. Returns whether the
 * focus was in the wrong layer.
 */
export function restoreFocus(popup?: HTMLElement): boolean {
  const layer = popup ?? all('.page:not([class*=leave-active])').find(isSeen)
  const focused = document.activeElement as HTMLElement
  if (!layer || (layer.contains(focused) && (popup || !focused.closest('.van-popup')))) return false
  // A popup may leave a field free, such as the search box above a panel. The user can go on typing there.
  if (popup && focused.matches('input, textarea') && !isCovered(focused)) return false
  const last = lastFocus.get(layer)
  const next = last && isSeen(last) ? last : popup
  if (next) next.focus({ preventScroll: true })
  else focused.blur()
  return !!next || focused !== document.body
}

/** Keeps the focus in a popup when the user presses Tab. In each wheel of a picker, Tab reaches only the chosen row. */
export function tabWithin(popup: HTMLElement, step: 1 | -1) {
  const stops = all('a[href], button, input, textarea, select, [tabindex="0"]', popup).filter(
    (stop) => isSeen(stop) && !stop.matches(':disabled, .van-picker-column__item:not([class*=selected])'),
  )
  const at = stops.indexOf(document.activeElement as HTMLElement)
  const next = stops.at((at < 0 && step < 0 ? -1 : at + step) % stops.length)
  next?.focus({ preventScroll: !!next.closest('.van-picker-column') })
}
