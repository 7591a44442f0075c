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

  const listeners: [string, (event: any) => void][] = [
    [
      'scroll',
      () => {
        const down = scroller.scrollTop > lastTop
        lastTop = scroller.scrollTop
        if (!atBottom()) forget()
        else if (down) report()
      },
    ],
    [
      'touchstart',
      (event: TouchEvent) => {
        touchedAt = event.touches[0]!.clientY
        forget()
      },
    ],
    [
      'touchmove',
      (event: TouchEvent) => {
        if (touchedAt - event.touches[0]!.clientY > near / 2 && !isInSheet(event)) report()
      },
    ],
    [
      'wheel',
      (event: WheelEvent) => {
        if (event.timeStamp - lastWheel > 300) forget()
        lastWheel = event.timeStamp
        if (event.deltaY > 0 && !isInSheet(event)) report()
      },
    ],
  ]
  for (const [name, listener] of listeners) scroller.addEventListener(name, listener, { passive: true })
}
