// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { createApp, defineComponent, nextTick } from 'vue'
import { installPages, navigateBack, navigateTo, onPageShow, PageStack, reLaunch } from '.'
// Compile this component before the test starts. It takes seconds on a busy machine.
import './PullDown.vue'

const plain = { titleText: '', custom: false, isTabBar: false, tabBarIndex: -1, isEntry: false, isQuit: false }
const routes = [
  { ...plain, path: 'plain', enablePullDownRefresh: false },
  { ...plain, path: 'pulled', enablePullDownRefresh: true },
]

it('tells every page that it is shown, even if its pull-down component loads first', async () => {
  const shown: string[] = []
  installPages(routes, async ({ path }) =>
    defineComponent(() => {
      onPageShow((reason) => shown.push(`${path} ${reason}`))
      return () => path
    }),
  )
  createApp(PageStack).mount(document.createElement('div'))
  await reLaunch('plain')
  await vi.waitFor(() => expect(shown).toEqual(['plain open']))
  await reLaunch('pulled')
  await vi.waitFor(() => expect(shown).toEqual(['plain open', 'pulled open']))
})

it('lets a page close while it still scrolls', async () => {
  installPages(routes, async () => defineComponent(() => () => ''))
  const app = createApp(PageStack)
  const failed = (app.config.errorHandler = vi.fn())
  const element = document.createElement('div')
  app.mount(element)
  await reLaunch('plain')
  await navigateTo('plain')
  const scroller = [...element.querySelectorAll('.page-scroller')].pop()!
  navigateBack()
  await nextTick()
  scroller.dispatchEvent(new Event('scroll'))
  expect(failed).not.toHaveBeenCalled()
})
