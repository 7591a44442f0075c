/** The distance from the end, in pixels, that still counts as the bottom. */
const nearPixels = 50

/** A swipe inside a sheet scrolls the sheet, not the page below it. */
const isInSheet = ({ target }: Event) => !!(target as Element).closest('.van-popup')

/**
 * Calls `reached` each time the user scrolls to the end, but not when only the layout changes. If the page is too short
 * to scroll, it calls `reached` each time the user swipes up.
 */
export function watchBottom(scroller: HTMLElement, reached: () => void) {
  let lastTop = 0
  let reportedHeight = -1
  let touchY = 0
  let lastWheelAt = 0

  const atBottom = () => scroller.scrollHeight - scroller.scrollTop - scroller.clientHeight < nearPixels
  const report = () => {
    // Call `reached` only once for the same end. When new rows have made the page longer, call it again.
    if (!atBottom() || scroller.scrollHeight < reportedHeight + nearPixels) return
    reportedHeight = scroller.scrollHeight
    reached()
  }
  const allowRepeat = () => {
    reportedHeight = -1
  }

  const passive = { passive: true }
  scroller.addEventListener(
    'scroll',
    () => {
      const down = scroller.scrollTop > lastTop
      lastTop = scroller.scrollTop
      if (!atBottom()) allowRepeat()
      else if (down) report()
    },
    passive,
  )
  scroller.addEventListener(
    'touchstart',
    (event) => {
      touchY = event.touches[0]!.clientY
      allowRepeat()
    },
    passive,
  )
  scroller.addEventListener(
    'touchmove',
    (event) => {
      if (touchY - event.touches[0]!.clientY > nearPixels / 2 && !isInSheet(event)) report()
    },
    passive,
  )
  scroller.addEventListener(
    'wheel',
    (event) => {
      if (event.timeStamp - lastWheelAt > 300) allowRepeat()
      lastWheelAt = event.timeStamp
      if (event.deltaY > 0 && !isInSheet(event)) report()
    },
    passive,
  )
}
