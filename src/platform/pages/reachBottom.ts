/** How near to the end, in pixels, counts as its bottom. */
const near = 50

/** Who pulls in a sheet means the sheet, not the page below it. */
const isInSheet = ({ target }: Event) => !!(target as Element).closest('.van-popup')

/**
 * Reports when the user has pulled a scroller to its end: once for each arrival, never because the layout changed.
 * A list too short to scroll reports his pull all the same, once for each gesture.
 */
export function watchBottom(scroller: HTMLElement, reached: () => void) {
  let lastTop = 0
  let reportedHeight = -1
  let touchedAt = 0
  let lastWheel = 0

  const atBottom = () => scroller.scrollHeight - scroller.scrollTop - scroller.clientHeight < near
  const report = () => {
    // rows that arrived since have moved the end away, so this is another one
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
