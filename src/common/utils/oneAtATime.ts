/** Work that a tap starts: further taps do nothing until it has ended, well or badly. */
export function oneAtATime<Args extends unknown[]>(work: (...args: Args) => Promise<unknown>) {
  let underWay = false
  return async (...args: Args) => {
    if (underWay) return
    underWay = true
    try {
      await work(...args)
    } finally {
      underWay = false
    }
  }
}
