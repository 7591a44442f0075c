/** The distance from the end, in pixels, that still counts as the bottom. */
const near = 50

/** A pull inside a sheet is for the sheet, not for the page below it. */
const isInSheet = ({ target }: Event) => !!(target as Element).closest('.van-popup')

/**
 * Calls `reached` each time the user scrolls to the end, but not when only the layout changes. If a list is too short
 * to scroll, each pull counts.
 */
export function watchBottom(scroller: HTMLElement, reached: () => void) {
  let lastTop = 0
  let reportedHeight = -1
  let touchedAt = 0
  let lastWheel = 0

  const atBottom = () => scroller.scrollHeight - scroller.scrollTop - scroller.clientHeight < near
  const report = () => {
    // New rows move the end away. Report again only if that has happened since the last report.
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
