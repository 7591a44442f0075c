/** The distance from the end, in pixels, that still counts as the bottom. */
const near = 50

/** A swipe inside a sheet scrolls the sheet, not the page below it. */
const isInSheet = ({ target }: Event) => !!(target as Element).closest('.van-popup')

/**
 * Calls `reached` each time the user scrolls to the end, but not when only the layout changes. If the page is too short
 * to scroll, it calls `reached` each time the user swipes up.
 */
export function watchBottom(scroller: HTMLElement, reached: () => void) {
  let lastTop = 0
  let reportedHeight = -1
  let touchedAt = 0
  let lastWheel = 0

  const atBottom = () => scroller.scrollHeight - scroller.scrollTop - scroller.clientHeight < near
  const report = () => {
    // Call `reached` only once for the same end. When new rows have made the page longer, call it again.
    if (!atBottom() || scroller.scrollHeight < reportedHeight + near) return
    reportedHeight = scroller.scrollHeight
    reached()
  }
  const forget = () => {
    reportedHeight = -1
  }

  const passive = { passive: true }
  scroller.addEventListener(
    'scroll',
    () => {
      const down = scroller.scrollTop > lastTop
      lastTop = scroller.scrollTop
      if (!atBottom()) forget()
      else if (down) report()
    },
    passive,
  )
  scroller.addEventListener(
    'touchstart',
    (event) => {
      touchedAt = event.touches[0]!.clientY
      forget()
    },
    passive,
  )
  scroller.addEventListener(
    'touchmove',
    (event) => {
      if (touchedAt - event.touches[0]!.clientY > near / 2 && !isInSheet(event)) report()
    },
    passive,
  )
  scroller.addEventListener(
    'wheel',
    (event) => {
      if (event.timeStamp - lastWheel > 300) forget()
      lastWheel = event.timeStamp
      if (event.deltaY > 0 && !isInSheet(event)) report()
    },
    passive,
  )
}
