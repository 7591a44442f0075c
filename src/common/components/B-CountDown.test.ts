// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp } from 'vue'
import CountDown from './B-CountDown.vue'

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
})
afterEach(() => void vi.useRealTimers())

function countDown(end_time?: number) {
  const element = document.createElement('div')
  createApp(CountDown, { detail: { end_time } }).mount(element)
  return () => element.textContent
}

// 90061 is 86400 + 3600 + 60 + 1, so one day and 01:01:01. The start value appears only after the
// first second, which is why 90060 is shown after two. At zero the display stays at 00:00.
it.each([
  [90061, 1, '1天01:01:01到期'],
  [90061, 2, '1天01:01:00到期'],
  [3600, 1, '01:00:00到期'],
  [3600, 2, '59:59到期'],
  [59, 0, ':到期'],
  [59, 60, '00:00到期'],
  [59, 90, '00:00到期'],
  [0, 5, ':到期'],
])('starts with %i seconds, and %i seconds later shows %s', async (end_time, later, text) => {
  const shown = countDown(end_time)
  await vi.advanceTimersByTimeAsync(later * 1000)
  expect(shown()).toBe(text)
})

it('shows the right time after the phone has paused its timers', async () => {
  const shown = countDown(3600)
  await vi.advanceTimersByTimeAsync(1000)
  // The clock jumps 600 seconds without running a timer. With the next second, 601 have passed
  // since 01:00:00 was shown: 3600 - 601 = 2999, or 49:59.
  vi.setSystemTime(Date.now() + 600_000)
  await vi.advanceTimersByTimeAsync(1000)
  expect(shown()).toBe('49:59到期')
})
