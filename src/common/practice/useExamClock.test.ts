// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp } from 'vue'
import { clockText, useExamClock } from './useExamClock'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/**
 * The clock runs inside a mounted component, so that `close` can unmount it as leaving a page
 * would. The callback counts its calls, so a time-up that was reported twice would read as 2.
 */
function startClock(seconds: number) {
  let timeUps = 0
  let clock: ReturnType<typeof useExamClock>
  const app = createApp({
    setup() {
      clock = useExamClock(async () => timeUps++)
      clock.start(seconds)
      return () => null
    },
  })
  app.mount(document.createElement('div'))
  return { read: () => [clockText(clock.secondsLeft.value), timeUps], close: () => app.unmount() }
}

// With 60 seconds, the text reaches zero after 60,000 ms, but the time is up only one second
// later, at 61,000 ms, and just once. A negative time counts as zero: -30 is up after 1000 ms.
it.each([
  [7200, 0, '120:00', 0],
  [60, 999, '01:00', 0],
  [60, 59_000, '00:01', 0],
  [60, 60_999, '00:00', 0],
  [60, 61_000, '00:00', 1],
  [60, 600_000, '00:00', 1],
  [-30, 999, '00:00', 0],
  [-30, 1000, '00:00', 1],
])('of %i seconds, %i ms later, reads %s and has been up %i times', (seconds, later, text, timeUps) => {
  const { read } = startClock(seconds)
  vi.advanceTimersByTime(later)
  expect(read()).toEqual([text, timeUps])
})

it('counts the time in which no timer ran', () => {
  const { read } = startClock(600)
  // This moves the system time without firing a timer. Together with the second below, 300 of the
  // 600 seconds are gone, which a mere count of ticks would miss.
  vi.setSystemTime(Date.now() + 299_000)
  vi.advanceTimersByTime(1000)
  expect(read()).toEqual(['05:00', 0])
})

it('ends with its page', () => {
  const { read, close } = startClock(1)
  close()
  vi.advanceTimersByTime(5000)
  expect(read()).toEqual(['00:01', 0])
})
