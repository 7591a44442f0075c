// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import Search from './M-Search.vue'

it('starts empty, follows changes of `value`, and emits `search` or `click`', async () => {
  const value = ref('导游')
  const told: string[] = []
  const element = document.body.appendChild(document.createElement('div'))
  createApp(() =>
    h(Search, {
      value: value.value,
      showbtn: '1',
      onClick: () => told.push('tap'),
      onSearch: (text: string) => told.push(`search ${text}`),
      'onUpdate:value': (text: string) => told.push(`typed ${text}`),
    }),
  ).mount(element)
  const input = element.querySelector('input')!
  const button = element.querySelector('button')!

  expect(input.value).toBe('')
  button.click()
  value.value = '云南'
  await nextTick()
  expect(input.value).toBe('云南')

  input.value = '大理'
  input.dispatchEvent(new Event('input'))
  button.click()
  input.click()
  expect(told).toEqual(['search ', 'typed 大理', 'search 大理', 'tap'])
})
