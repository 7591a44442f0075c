import { onScopeDispose, readonly, ref } from 'vue'
import { twoDigits } from '@/common/utils/dates'
import { reportError } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'

const tick = 1000

/** Minutes and seconds, however many the minutes are: two hours read 120:00. */
export const clockText = (seconds: number) => `${twoDigits(seconds / 60)}:${twoDigits(seconds % 60)}`

/** Counts an exam's time down, from `start` until its page closes. The time is up one tick after zero. */
export function useExamClock(onTimeUp: () => Promise<unknown>) {
  const secondsLeft = ref(0)

  // the phone pauses timers in the background, so the clock reads a deadline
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
    if (left > -tick) {
      clearTimeout(timer)
      timer = setTimeout(read, (left + tick) % tick || tick)
    } else {
      stop()
      onTimeUp().catch(reportError)
    }
  }

  onPageShow(read)
  onScopeDispose(stop)

  return { secondsLeft: readonly(secondsLeft), start }
}
