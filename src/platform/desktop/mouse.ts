import { scrollsSideways, swallow, swallowClick } from '../drags'

/** Carousels and the wheels of pickers react only to touches. */
const touchOnly = '.van-swipe__track, .van-picker-column'
/** In pixels. If the mouse moves less than this, it is a click and not a drag. */
const clickTolerance = 5

interface Drag {
  move(to: MouseEvent): void
  end(at: MouseEvent): void
}

/** Sends touch events instead of mouse events. They don't bubble: the elements around get the mouse events. */
function dragAsTouch(element: Element, from: MouseEvent): Drag {
  const send = (type: string, { clientX, clientY }: MouseEvent) =>
    element.dispatchEvent(Object.assign(new Event(type, { cancelable: true }), { touches: [{ clientX, clientY }] }))
  send('touchstart', from)
  return { move: (to) => send('touchmove', to), end: (at) => send('touchend', at) }
}

function dragRow(row: HTMLElement, from: MouseEvent): Drag {
  const start = row.scrollLeft
  row.style.scrollBehavior = 'auto'
  return {
    move: (to) => (row.scrollLeft = start + from.clientX - to.clientX),
    end: () => (row.style.scrollBehavior = ''),
  }
}

function draggableAround(element: HTMLElement | null): HTMLElement | undefined {
  if (!element || element.matches('input, textarea')) return
  return element.matches(touchOnly) || scrollsSideways(element) ? element : draggableAround(element.parentElement)
}

function hold(element: HTMLElement, from: MouseEvent) {
  let drag: Drag | undefined

  function move(to: MouseEvent) {
    if (!to.buttons) return release(to)
    // Only this element is dragged. A pager around it must not move.
    to.stopPropagation()
    if (!drag && Math.hypot(to.clientX - from.clientX, to.clientY - from.clientY) < clickTolerance) return
    drag ??= element.matches(touchOnly) ? dragAsTouch(element, from) : dragRow(element, from)
    drag.move(to)
  }

  function release(at: MouseEvent) {
    listen(removeEventListener)
    if (!drag) return
    drag.end(at)
    swallowClick()
  }

  function listen(change: typeof addEventListener) {
    change('mousemove', move, true)
    change('mouseup', release, true)
    change('dragstart', swallow, true)
    change('selectstart', swallow, true)
  }

  listen(addEventListener)
}

/** Lets the user drag carousels, pickers and everything that scrolls sideways with the mouse. */
export function followMouse() {
  addEventListener('mousedown', (event) => {
    const element = event.button === 0 && draggableAround(event.target as HTMLElement)
    if (element) hold(element, event)
  })
}
