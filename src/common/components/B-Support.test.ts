// @vitest-environment happy-dom
import { createPinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { createApp, nextTick } from 'vue'
import { globalStore } from '@/common/store/global_store'
import { settings } from '@/settings'
import Support from './B-Support.vue'

// A fixed path makes the default distinguishable from the tenant's picture.
vi.mock('@/settings', () => ({ settings: { footerPicture: '/default.png' } }))

it('shows the default picture until the settings arrive, and then the tenant’s, if there is one', async () => {
  const element = document.createElement('div')
  createApp(Support).use(createPinia()).mount(element)
  const picture = () => element.querySelector('img')!.getAttribute('src')
  expect(picture()).toBe(settings.footerPicture)

  // The order matters: the second pass follows the tenant's picture, so it proves that the default
  // comes back, not just that it was there at first.
  for (const [footer_logo, shown] of [
    ['/tenant.png', '/tenant.png'],
    ['', settings.footerPicture],
  ]) {
    globalStore().systemInfos = { footer_logo }
    // Vue updates the DOM asynchronously, so the new picture is there only after this tick.
    await nextTick()
    expect(picture()).toBe(shown)
  }
})
