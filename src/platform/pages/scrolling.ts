/** The scrolling frame of the page that an element lies in. A page can be in the stack several times. */
export const frameOf = (element: Element) => element.closest('.page-scroller')!

let step = 0

/** Scrolls a frame with a movement of our own: the oldest web views know no smooth scrolling. */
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
