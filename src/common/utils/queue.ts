import { laterRequests } from '@/platform/masked'

/** For calls that must run one after another. Each one starts when the call before it has succeeded or failed. */
export function createQueue() {
  let last: Promise<unknown> = Promise.resolve()
  return <Result>(call: () => Promise<Result>) => {
    const goOn = laterRequests()
    const result = last.then(() => goOn(call))
    last = result.catch(() => {})
    return result
  }
}
