// @vitest-environment happy-dom
import { createApp, h, nextTick, ref } from 'vue'
import { expect, it, vi } from 'vitest'
import MDataState from './M-DataState.vue'

function show(state: Parameters<typeof MDataState>[0]) {
  const place = document.createElement('div')
  createApp({ render: () => h(MDataState, state, () => '内容') }).mount(place)
  return place
}

it.each([
  [{ showSpec: 1, showButton: true }, '内容'],
  [{ isLoading: true, isError: true, showButton: true }, '加载中...'],
  [{ isError: true, isEmpty: true }, '请求异常~'],
  [{ isEmpty: true, showButton: true }, '暂无数据~重试'],
  [{ source: { state: ref('signedOut' as const), retry() {} }, emptyText: '暂无订单' }, '请先登录~去登录'],
])('with %o it shows %s', (state, text) => {
  expect(show(state).textContent).toBe(text)
})

it('colours the empty picture when it has loaded and the area has been empty for a second', async () => {
  vi.useFakeTimers()
  const place = show({ isEmpty: true, bgcColor: 'FAFAFA', comeForm: 'cart' })
  const picture = place.querySelector('img')!
  expect(picture.src).toContain('frontweb/empty_FAFAFA_cart_icon.png')

  const colouredAfter = async (wait: number) => {
    vi.advanceTimersByTime(wait)
    await nextTick()
    return !!place.querySelector('.bg-main')
  }
  picture.dispatchEvent(new Event('load'))
  expect(await colouredAfter(999)).toBe(false)
  expect(await colouredAfter(1)).toBe(true)
  picture.dispatchEvent(new Event('error'))
  expect(await colouredAfter(0)).toBe(false)
})
