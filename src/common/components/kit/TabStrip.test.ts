// @vitest-environment happy-dom
import { createApp, h, nextTick, ref } from 'vue'
import { expect, it } from 'vitest'
import MTabs2 from './M-Tabs2.vue'

it('emits every tap, also on the active tab, and follows `modelValue`', async () => {
  const index = ref(1)
  const emitted: string[] = []
  const place = document.createElement('div')
  createApp({
    render: () =>
      h(MTabs2, {
        modelValue: index.value,
        list: [{ title: '甲' }, { title: '乙' }, {}],
        name: 'title',
        'onUpdate:modelValue': (to: number) => emitted.push(`model ${(index.value = to)}`),
        onChangeEvent: (to: number) => emitted.push(`change ${to}`),
      }),
  }).mount(place)
  const active = () => [...place.querySelectorAll('[role=tab]')].map((tab) => tab.getAttribute('aria-selected'))
  expect(active()).toEqual(['false', 'true', 'false'])

  place.querySelector<HTMLElement>('#item2')!.click()
  place.querySelector<HTMLElement>('#item2')!.click()
  await nextTick()
  expect(emitted).toEqual(['model 2', 'change 2', 'model 2', 'change 2'])
  expect(active()).toEqual(['false', 'false', 'true'])

  index.value = 7
  await nextTick()
  expect(active()).toEqual(['false', 'false', 'false'])
})
