// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp } from 'vue'
import { useCountdown } from './useCountdown'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function count(seconds: number, grace = 0) {
  let ends = 0
  let countdown: ReturnType<typeof useCountdown>
  const app = createApp({
    setup() {
      countdown = useCountdown(async () => ends++, { grace })
      countdown.start(seconds)
      return () => null
    },
  })
  app.mount(document.createElement('div'))
  return { read: () => [countdown.secondsLeft.value, ends], start: countdown!.start, close: () => app.unmount() }
}

it.each([
  [7200, 0, 0, 7200, 0],
  [60, 0, 999, 60, 0],
  [60, 0, 59_999, 1, 0],
  [60, 0, 60_000, 0, 1],
  [60, 0, 600_000, 0, 1],
  [0, 0, 0, 0, 1],
  [60, 1, 60_999, 0, 0],
  [60, 1, 61_000, 0, 1],
  [-30, 1, 999, 0, 0],
  [-30, 1, 1000, 0, 1],
])(
  '%i seconds with a grace of %i: after %i ms it shows %i and has ended %i times',
  (seconds, grace, later, left, ends) => {
    const { read } = count(seconds, grace)
    vi.advanceTimersByTime(later)
    expect(read()).toEqual([left, ends])
  },
)

it('counts the time while the phone paused its timers', () => {
  const { read } = count(600)
  vi.setSystemTime(Date.now() + 299_000)
  vi.advanceTimersByTime(1000)
  expect(read()).toEqual([300, 0])
})

it('a second start replaces the countdown, and closing the page stops it', () => {
  const { read, start, close } = count(2)
  start(3)
  vi.advanceTimersByTime(2000)
  expect(read()).toEqual([1, 0])
  close()
  vi.advanceTimersByTime(5000)
  expect(read()).toEqual([1, 0])
})
