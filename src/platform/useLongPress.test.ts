// @vitest-environment happy-dom
import { createApp, h, toHandlers } from 'vue'
import { expect, it, vi } from 'vitest'
import { useLongPress } from './useLongPress'

it.each([
  ['holds a picture', 1, []],
  ['moves it', 0, ['touchmove']],
  ['taps it', 0, ['touchend']],
])('a user who %s makes %i long presses, although the picture keeps its touches for itself', (_, times, events) => {
  vi.useFakeTimers()
  const act = vi.fn()
  const keep = (event: Event) => event.stopPropagation()
  const picture = () => h('img', { onTouchmove: keep, onTouchend: keep })
  const body = document.createElement('div')
  createApp({
    setup() {
      const press = toHandlers(useLongPress(act))
      return () => h('div', press, picture())
    },
  }).mount(body)

  const touch = (type: string, clientX: number) =>
    body
      .querySelector('img')!
      .dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { touches: [{ clientX, clientY: 0 }] }))
  touch('touchstart', 0)
  for (const type of events) touch(type, 20)
  vi.runAllTimers()
  expect(act).toHaveBeenCalledTimes(times)
})
