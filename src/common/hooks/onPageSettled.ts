import { onScopeDispose } from 'vue'
import { laterRequests } from '@/platform/masked'
import { onPageHide, onPageShow } from '@/platform/pages'

/**
 * Each time the page is shown, waits `delay` milliseconds and then calls `act`, unless the user has left the page by then. Some
 * pages load only after this delay, which is intended.
 */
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
