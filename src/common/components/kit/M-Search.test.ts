// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import Search from './M-Search.vue'

it('starts empty, follows changes of `value`, and emits `search` or `click`', async () => {
  const value = ref('导游')
  const emitted: string[] = []
  const element = document.body.appendChild(document.createElement('div'))
  createApp(() =>
    h(Search, {
      value: value.value,
      showbtn: '1',
      onClick: () => emitted.push('tap'),
      onSearch: (text: string) => emitted.push(`search ${text}`),
      'onUpdate:value': (text: string) => emitted.push(`typed ${text}`),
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
  expect(emitted).toEqual(['search ', 'typed 大理', 'search 大理', 'tap'])
})
