// @vitest-environment happy-dom
import { createApp, h, nextTick } from 'vue'
import { expect, it, vi } from 'vitest'
import SlideScrollView from './M-CustomSlideScrollView.vue'

it.each([
  [{ context: undefined, nodeClassName: undefined }, '请传递个context'],
  [{ context: {}, nodeClassName: undefined }, '请传递nodeClassName'],
])('refuses %o', (props, message) => {
  const app = createApp(SlideScrollView, props)
  app.config.warnHandler = () => {}
  expect(() => app.mount(document.createElement('div'))).toThrow(message)
})

it('shows in its slider which part of the row is in view', async () => {
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(function (this: Element) {
    return { width: this.className === 'menu-item' ? 100 : 300 } as DOMRect
  })
  const place = document.createElement('div')
  const row = () => Array.from({ length: 6 }, () => h('div', { class: 'menu-item' }))
  createApp({ render: () => h(SlideScrollView, { context: {}, nodeClassName: 'menu-item' }, row) }).mount(place)
  await nextTick()
  const thumb = place.querySelector<HTMLElement>('[style*=margin]')!
  expect(thumb.style.width).toBe('0.75rem')

  const scroller = place.querySelector('[id^=scrollView]')!
  Object.defineProperties(scroller, { scrollWidth: { value: 600 }, scrollLeft: { value: 300 } })
  scroller.dispatchEvent(new Event('scroll'))
  await nextTick()
  expect(thumb.style.marginLeft).toBe('0.75rem')
})
