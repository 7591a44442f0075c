// @vitest-environment happy-dom
import { createPinia } from 'pinia'
import { expect, it } from 'vitest'
import { createApp } from 'vue'
import { globalStore } from '@/common/store/global_store'
import Price from './M-Price.vue'

it.each([
  [{ price: 9.999 }, 'android', '¥10.00'],
  [{ price: '-5' }, 'android', '¥-5.00'],
  [{ price: '暂无' }, 'android', '¥0.00'],
  [{}, 'ios', '0.00'],
  [{ price: 12.5, showMoneySymbol: false }, 'android', '12.50'],
])('%o on %s shows %s', (price, osName, text) => {
  const element = document.createElement('div')
  const app = createApp(Price, price).use(createPinia())
  globalStore().osName = osName
  app.mount(element)
  expect(element.textContent).toBe(text)
})
