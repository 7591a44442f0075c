// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { throttledSave } from './throttledSave'

it('saves at most twice in a second, and at once when the app is closed', () => {
  vi.useFakeTimers()
  const save = vi.fn()
  const saveSoon = throttledSave(save)
  for (let letters = 0; letters < 20; letters++) {
    saveSoon()
    vi.advanceTimersByTime(50)
  }
  expect(save).toHaveBeenCalledTimes(2)

  saveSoon()
  dispatchEvent(new Event('pagehide'))
  expect(save).toHaveBeenCalledTimes(3)
  vi.runAllTimers()
  expect(save).toHaveBeenCalledTimes(3)
})
