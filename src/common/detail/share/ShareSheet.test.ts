// @vitest-environment happy-dom
import { createPinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { createApp, nextTick } from 'vue'
import ShareSheet from './ShareSheet.vue'

it.each([
  { ignoresMask: false, taps: ['分享', 'mask'], emitted: [true, false] },
  { ignoresMask: true, taps: ['分享', 'mask'], emitted: [true] },
  // The mask is still there while the sheet closes.
  { ignoresMask: true, taps: ['分享', '取消', 'mask'], emitted: [true, false] },
])('with ignoresMask $ignoresMask, taps on $taps emit $emitted', async ({ ignoresMask, taps, emitted }) => {
  const onToggle = vi.fn()
  const element = document.createElement('div')
  createApp(ShareSheet, { loadLink: vi.fn(), createPoster: vi.fn(), ignoresMask, onToggle })
    .use(createPinia())
    .mount(element)
  const find = (name: string) =>
    name === 'mask'
      ? element.querySelector<HTMLElement>('.van-overlay')
      : [...element.querySelectorAll('button')].find(({ textContent }) => textContent === name)

  for (const name of taps) {
    find(name)!.click()
    await nextTick()
  }
  expect(onToggle.mock.calls.flat()).toEqual(emitted)
})
