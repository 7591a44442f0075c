import { onScopeDispose } from 'vue'

const delay = 500
/** In pixels. If the pointer moves further, the user is scrolling or dragging. */
const slack = 10

const pointOf = (event: TouchEvent | MouseEvent) => ('touches' in event ? event.touches[0]! : event)

/**
 * Calls `act` after a long press on an element, with a finger or a mouse. Returns the listeners for `v-on`, because iOS 12 has no
 * pointer events. Some web views fire a click after a long press. It is stopped here, so that it doesn't count as a tap.
 */
export function useLongPress(act: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let start = { x: 0, y: 0 }
  let wasLong = false

  const cancel = () => clearTimeout(timer)
  onScopeDispose(cancel)

  function begin(event: TouchEvent | MouseEvent) {
    cancel()
    wasLong = false
    if ('touches' in event ? event.touches.length > 1 : event.button !== 0) return
    const { clientX: x, clientY: y } = pointOf(event)
    start = { x, y }
    timer = setTimeout(() => {
      wasLong = true
      act()
    }, delay)
  }

  function move(event: TouchEvent | MouseEvent) {
    const { clientX, clientY } = pointOf(event)
    if (Math.hypot(clientX - start.x, clientY - start.y) > slack) cancel()
  }

  /**
   * Prevents the click after a long press with a finger. It would hit what lies under the finger by now, such as a button of the
   * dialog that `act` has opened.
   */
  function lift(event: TouchEvent) {
    cancel()
    if (!wasLong || !event.cancelable) return
    event.preventDefault()
    wasLong = false
  }

  /** A mouse clicks the element even after a long press, unless `act` has covered it. */
  function swallowLongClick(event: MouseEvent) {
    if (wasLong) event.stopPropagation()
    wasLong = false
  }

  return {
    touchstartPassive: begin,
    // An enlarged picture keeps these touches for itself, so the listeners must get them first.
    touchmovePassiveCapture: move,
    touchendCapture: lift,
    touchcancelCapture: cancel,
    mousedown: begin,
    mousemove: move,
    mouseup: cancel,
    mouseleave: cancel,
    clickCapture: swallowLongClick,
  }
}
