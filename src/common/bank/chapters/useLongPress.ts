import { onScopeDispose } from 'vue'

const delay = 500
/** In pixels: a hand that moves further is scrolling or dragging. */
const slack = 10

const pointOf = (event: TouchEvent | MouseEvent) => ('touches' in event ? event.touches[0]! : event)

/**
 * Gives the listeners, for `v-on`, of an element that a finger or a mouse can hold. iOS 12 has no pointer events.
 * Some web views report a click when the finger leaves after a long press. It goes no further than the element.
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

  function swallowLongClick(event: MouseEvent) {
    if (wasLong) event.stopPropagation()
    wasLong = false
  }

  return {
    touchstartPassive: begin,
    touchmovePassive: move,
    touchend: cancel,
    touchcancel: cancel,
    mousedown: begin,
    mousemove: move,
    mouseup: cancel,
    mouseleave: cancel,
    clickCapture: swallowLongClick,
  }
}
