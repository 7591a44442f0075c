import { onScopeDispose } from 'vue'
import { scrollsSideways, swallowClick } from '@/platform/drags'

interface Listeners {
  /** Called while the pointer moves, with its distance in pixels from where it started. To the right is positive. */
  follow(offset: number): void
  /** The drag has ended. `speed` is in pixels per millisecond. If the system cancels the drag, both values are 0. */
  release(offset: number, speed: number): void
}

/** The pointer must move this many pixels before its direction is clear. */
const slop = 6

// If one area is inside another, only the inner one handles a press.
const taken = new WeakSet<Event>()

const pointOf = (event: Event) => (event as TouchEvent).changedTouches?.[0] ?? (event as MouseEvent)

/** Text fields, sliders, players and rows that scroll sideways handle a drag themselves. */
function dragsItself(target: Element, area: Element) {
  if (target.closest('input, textarea, video, audio')) return true
  for (let element: Element | null = target; element && element !== area; element = element.parentElement) {
    if (scrollsSideways(element)) return true
  }
  return false
}

/**
 * Handles sideways drags with a finger or a mouse. Vertical ones are left to the browser. Returns the listener for `touchstart`
 * and `mousedown` of the area, because iOS 12 has no pointer events.
 */
export function useSidewaysDrag({ follow, release }: Listeners) {
  let end: ((offset?: number, speed?: number) => void) | undefined
  onScopeDispose(() => end?.())

  return function begin(press: TouchEvent | MouseEvent) {
    if (taken.has(press)) return
    taken.add(press)
    end?.()
    const isTouch = 'touches' in press
    const isPlain = isTouch ? press.touches.length === 1 : press.button === 0
    // Safari lets the user enlarge every page with two fingers. A drag then moves the visible part.
    const isEnlarged = (window.visualViewport?.scale ?? 1) > 1.1
    if (!isPlain || isEnlarged || dragsItself(press.target as Element, press.currentTarget as Element)) return

    const { clientX: startX, clientY: startY } = pointOf(press)
    let isDragging = false

    function move(event: Event) {
      const { clientX, clientY } = pointOf(event)
      if (!isDragging) {
        const [across, down] = [Math.abs(clientX - startX), Math.abs(clientY - startY)]
        if (Math.max(across, down) < slop) return
        if (down > across) return end!()
        isDragging = true
      }
      if (event.cancelable) event.preventDefault()
      follow(clientX - startX)
    }

    function letGo(event: Event) {
      if (isDragging) swallowClick()
      const { clientX, clientY } = pointOf(event)
      const offset = clientX - startX
      // An iPhone scrolls the page during the drag, too. If the finger began sideways and then went up or down, the user was scrolling.
      if (Math.abs(clientY - startY) > Math.abs(offset)) return end!()
      end!(offset, Math.abs(offset) / (event.timeStamp - press.timeStamp))
    }

    // A touch keeps sending its events to the element where it started, even if that has been removed from the page.
    const source = isTouch ? press.target! : window
    const listeners = Object.entries(
      isTouch ? { touchmove: move, touchend: letGo, touchcancel: () => end!() } : { mousemove: move, mouseup: letGo },
    )
    for (const [name, listener] of listeners) source.addEventListener(name, listener, { passive: false })

    end = (offset = 0, speed = 0) => {
      end = undefined
      for (const [name, listener] of listeners) source.removeEventListener(name, listener)
      if (isDragging) release(offset, speed)
    }
  }
}
