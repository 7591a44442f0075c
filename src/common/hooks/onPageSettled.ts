import { onScopeDispose } from 'vue'
import { onPageHide, onPageShow } from '@/platform/pages'

/** Acts at every show of the page, once it has been in sight for so many milliseconds. */
export function onPageSettled(delay: number, act: () => unknown) {
  let timer: ReturnType<typeof setTimeout> | undefined
  const stop = () => clearTimeout(timer)
  onPageShow(() => {
    stop()
    timer = setTimeout(act, delay)
  })
  onPageHide(stop)
  onScopeDispose(stop)
}
