/** Wraps the work that a tap starts. Further taps do nothing until the work has succeeded or failed. */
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
