// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp } from 'vue'
import { apiIndexOpenPopup, apiIndexPopup } from '@/common/api/indexFamily'
import { Refusal, RequestError } from '@/common/api/request'
import { openLink } from '@/common/utils/openLink'
import { pageKey } from '@/platform/pages/hooks'
import { pages, type OpenPage } from '@/platform/pages/stack'
import PopupAds from './PopupAds.vue'

vi.mock('@/common/api/indexFamily')
vi.mock('@/common/utils/openLink')

const plain = { id: 1, img: 'a.png' }
const linked = { id: 2, img: 'b.png', pageInfo: { path_url: '/pages/a/a/a' } }

/**
 * The same object is provided to the component as its page and put on the stack. Emptying the
 * stack therefore means that the user has left.
 */
const page = { hooks: {} } as OpenPage
const leave = () => (pages.value = { ...pages.value, stack: [] })

const element = document.createElement('div')
/**
 * A popup that hasn't been rendered gives undefined here, so it counts as hidden, just like one
 * with `display: none`.
 */
const isShown = () => element.querySelector<HTMLElement>('.van-popup')?.style.display === ''
const tap = async (id: number) => {
  // The ids start at 1 in the order of the slides, so id 2 is the button at index 1.
  element.querySelectorAll<HTMLElement>('.van-swipe-item button')[id - 1]!.click()
  await vi.advanceTimersByTimeAsync(100)
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(apiIndexPopup).mockResolvedValue([plain, linked])
  pages.value = { ...pages.value, stack: [page] }
})
afterEach(() => {
  vi.useRealTimers()
  vi.clearAllMocks()
})

// The last column tells whether the link opens. A refusal still lets it open, but a failure or
// leaving the page doesn't.
it.each([
  ['an answer', () => Promise.resolve(true), true],
  ['a refusal, which the user has been told about', () => Promise.reject(new Refusal()), true],
  ['a failure', () => Promise.reject(new RequestError('网络请求异常')), false],
  ['an answer after the user has left the page', async () => void leave(), false],
])(
  'appears after a second. A tap reports the advertisement, and what follows depends on the result: %s',
  async (_, report, opens) => {
    vi.mocked(apiIndexOpenPopup).mockImplementation(report)
    const app = createApp(PopupAds, { position: 1 })
    // Collects errors that escape from the component, so a rejected report that it doesn't handle
    // fails the test.
    const uncaught = (app.config.errorHandler = vi.fn())
    app.provide(pageKey, page).mount(element)

    await vi.advanceTimersByTimeAsync(990)
    expect(isShown()).toBe(false)
    await vi.advanceTimersByTimeAsync(110)
    expect(isShown()).toBe(true)

    // Without `pageInfo`, a tap neither closes the popup nor reports anything.
    await tap(plain.id)
    expect(isShown()).toBe(true)
    await tap(linked.id)
    // A second tap on the same advertisement must not report it again, so only one call is
    // expected below.
    await tap(linked.id)
    expect(isShown()).toBe(false)
    expect(vi.mocked(apiIndexOpenPopup).mock.calls).toEqual([[{ popup_id: 2 }]])
    expect(vi.mocked(openLink).mock.calls).toEqual(opens ? [[linked, 'popup']] : [])
    expect(uncaught).not.toHaveBeenCalled()
    // All cases mount into the same element, so it must be free for the next one.
    app.unmount()
  },
)
