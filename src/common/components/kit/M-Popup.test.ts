// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { createApp, h, nextTick, ref } from 'vue'
import Popup from './M-Popup.vue'
import Popup2 from './M-Popup2.vue'

it.each([
  { name: 'M-Popup', component: Popup, model: 'show', createdOpen: 'none' },
  { name: 'M-Popup2', component: Popup2, model: 'modelValue', createdOpen: '' },
])(
  '$name keeps its content, and a tap beside it only asks its parent to close it',
  async ({ component, model, createdOpen }) => {
    const isOpen = ref(true)
    const emitted: boolean[] = []
    const element = document.createElement('div')
    const owned = () => ({ [model]: isOpen.value, [`onUpdate:${model}`]: (now: boolean) => emitted.push(now) })
    createApp(() => h(component, owned(), () => '内容')).mount(element)
    const panel = () => element.querySelector<HTMLElement>('.van-popup')!
    const set = async (now: boolean) => {
      isOpen.value = now
      await nextTick()
      await nextTick()
    }

    expect(panel().textContent).toBe('内容')
    expect(panel().style.display).toBe(createdOpen)

    await set(false)
    await set(true)
    element.querySelector<HTMLElement>('.van-overlay')!.click()
    await nextTick()
    expect(emitted).toEqual([false])
    expect(panel().style.display).toBe('')
  },
)
