import { onScopeDispose } from 'vue'
import { laterRequests } from '@/platform/masked'
import { onPageHide, onPageShow } from '@/platform/pages'

/** Acts at every show of the page, once it has been in sight for so many milliseconds. */
export function onPageSettled(delay: number, act: () => unknown) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const stop = () => clearTimeout(timer)
  onPageShow(() => {
    stop()
    const goOn = laterRequests()
    timer = setTimeout(() => goOn(act), delay)
  })
  onPageHide(stop)
  onScopeDispose(stop)
}
