import { laterRequests } from '@/platform/masked'

/** Calls that must not overtake each other: each starts when the one before it has ended, well or badly. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve()
  return <Result>(call: () => Promise<Result>) => {
    const goOn = laterRequests()
    const result = last.then(() => goOn(call))
    last = result.catch(() => {})
    return result
  }
}
