import { useCountdown } from '@/common/hooks/useCountdown'

/**
 * Counts down the time of an exam. The user can still write during the second in which the clock shows zero. If the app reloads
 * during the exam, `endsAt` is known, and the time until then is left.
 */
export function useExamClock(exam: { test_time?: number; endsAt?: number }, onTimeUp: () => Promise<unknown>) {
  const { secondsLeft, start } = useCountdown(onTimeUp, { grace: 1 })

  function startClock() {
    exam.endsAt ??= Date.now() + 1000 * (exam.test_time ?? 0)
    start((exam.endsAt - Date.now()) / 1000)
  }

  return { secondsLeft, startClock }
}
