/** The scroller of the page that contains this element. Several pages are open at the same time, some even twice. */
export const frameOf = (element: Element) => element.closest('.page-scroller')!

let step = 0

/** Scrolls smoothly. The oldest web views can't do this by themselves. */
export function glide(frame: Element, to: number, duration = 250) {
  cancelAnimationFrame(step)
  const from = frame.scrollTop
  const end = Math.min(to, frame.scrollHeight - frame.clientHeight)
  const start = matchMedia('(prefers-reduced-motion: reduce)').matches ? -Infinity : performance.now()

  function move() {
    const done = Math.min((performance.now() - start) / duration, 1)
    frame.scrollTop = from + (end - from) * (1 - (1 - done) ** 3)
    if (done < 1) step = requestAnimationFrame(move)
  }
  move()
}
