import { onScopeDispose } from 'vue'
import { scrollsSideways, swallowClick } from '@/platform/drags'

interface Listeners {
  /** The pointer is this many pixels to the right of where it began. */
  follow(offset: number): void
  /** It has let go, at so many pixels a millisecond. A drag that the system took away ends at 0. */
  release(offset: number, speed: number): void
}

/** A press has to travel this far, in pixels, before it is known which way it goes. */
const slop = 6

// of areas that lie in one another, the innermost takes a press
const taken = new WeakSet<Event>()

const pointOf = (event: Event) => (event as TouchEvent).changedTouches?.[0] ?? (event as MouseEvent)

/** Text boxes, sliders and strips that scroll sideways have their own use for a drag. */
function dragsItself(target: Element, area: Element) {
  if (target.closest('input, textarea')) return true
  for (let element: Element | null = target; element && element !== area; element = element.parentElement) {
    if (scrollsSideways(element)) return true
  }
  return false
}

/**
 * Follows a finger or a mouse that moves sideways, and leaves one that moves up or down to the browser. Gives the
 * listener for the area's `touchstart` and `mousedown`: iOS 12 has no pointer events.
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
    if (!isPlain || dragsItself(press.target as Element, press.currentTarget as Element)) return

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
      const offset = pointOf(event).clientX - startX
      end!(offset, Math.abs(offset) / (event.timeStamp - press.timeStamp))
    }

    // a touch stays with its element, even when that has been taken out of the page meanwhile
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
