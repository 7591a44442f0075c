// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { createApp, nextTick } from 'vue'
import Score from './M-Score.vue'

it.each([
  { disenable: false, told: ['change 4', 'value 4', 'change 4', 'value 4'], filled: 4 },
  { disenable: true, told: [], filled: 2 },
])(
  'emits every tap, also on the current score, unless it is disabled: disenable $disenable',
  async ({ disenable, told, filled }) => {
    const heard: string[] = []
    const element = document.createElement('div')
    createApp(Score, {
      value: 2,
      disenable,
      onChangeEvent: (score: number) => heard.push(`change ${score}`),
      'onUpdate:value': (score: number) => heard.push(`value ${score}`),
    }).mount(element)

    const fourth = element.querySelectorAll('button')[3]!
    fourth.click()
    fourth.click()
    await nextTick()
    expect(heard).toEqual(told)
    expect(element.querySelectorAll('.van-icon-star')).toHaveLength(filled)
  },
)
