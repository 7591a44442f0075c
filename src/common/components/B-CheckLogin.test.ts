// @vitest-environment happy-dom
import { createPinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { createApp, h, nextTick } from 'vue'
import { loginStateEvent } from '@/common/store/login_state_event'
import { userStore } from '@/common/store/user_store'
import CheckLogin from './B-CheckLogin.vue'

it('shows its content while the user is signed in, and emits `login` until it is unmounted', async () => {
  const onLogin = vi.fn()
  const element = document.createElement('div')
  const app = createApp(() => h(CheckLogin, { onLogin }, () => '我的课程')).use(createPinia())
  app.mount(element)
  expect(element.textContent).toContain('请先登录~')

  // The store can be used outside a component here because installing Pinia on the app has made it
  // the active one.
  userStore().token = 'T1'
  loginStateEvent.signal()
  await nextTick()
  expect(element.textContent).toBe('我的课程')

  userStore().logout()
  await nextTick()
  expect(element.textContent).toContain('请先登录~')
  expect(onLogin).toHaveBeenCalledTimes(2)

  app.unmount()
  // The count must stay at two although the event is signalled again, which shows that the
  // unmounted component no longer listens.
  loginStateEvent.signal()
  expect(onLogin).toHaveBeenCalledTimes(2)
})
