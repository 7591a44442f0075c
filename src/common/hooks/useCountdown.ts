import { onScopeDispose, readonly, ref } from 'vue'
import { reportError } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'

const tick = 1000

/**
 * Counts down the seconds given to `start`. Calls `onEnd` at zero, or `grace` seconds later. Calling `start` again replaces the
 * running countdown, and closing the page stops it.
 */
export function useCountdown(onEnd: () => Promise<unknown> = async () => {}, { grace = 0 } = {}) {
  const secondsLeft = ref(0)

  // The phone pauses timers in the background, so measure the time left until a deadline.
  let deadline: number | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  function start(seconds: number) {
    deadline = Date.now() + Math.max(0, seconds) * tick
    read()
  }

  function stop() {
    clearTimeout(timer)
    deadline = undefined
  }

  function read() {
    if (deadline === undefined) return
    const left = deadline - Date.now()
    secondsLeft.value = Math.max(0, Math.ceil(left / tick))
    if (left > -grace * tick) {
      clearTimeout(timer)
      timer = setTimeout(read, (left + grace * tick) % tick || tick)
    } else {
      stop()
      onEnd().catch(reportError)
    }
  }

  onPageShow(read)
  onScopeDispose(stop)

  return { secondsLeft: readonly(secondsLeft), start, stop }
}
