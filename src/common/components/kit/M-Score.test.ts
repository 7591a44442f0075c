// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { createApp, nextTick } from 'vue'
import Score from './M-Score.vue'

it.each([
  { disenable: false, expected: ['change 4', 'value 4', 'change 4', 'value 4'], filled: 4 },
  { disenable: true, expected: [], filled: 2 },
])(
  'emits every tap, also on the current score, unless it is disabled: disenable $disenable',
  async ({ disenable, expected, filled }) => {
    const emitted: string[] = []
    const element = document.createElement('div')
    createApp(Score, {
      value: 2,
      disenable,
      onChangeEvent: (score: number) => emitted.push(`change ${score}`),
      'onUpdate:value': (score: number) => emitted.push(`value ${score}`),
    }).mount(element)

    const fourth = element.querySelectorAll('button')[3]!
    fourth.click()
    fourth.click()
    await nextTick()
    expect(emitted).toEqual(expected)
    expect(element.querySelectorAll('.van-icon-star')).toHaveLength(filled)
  },
)
