// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { createApp, nextTick } from 'vue'
import Textarea from './M-Textarea.vue'

function mount(modelValue: string) {
  const emitted: string[] = []
  const element = document.createElement('div')
  createApp(Textarea, { modelValue, maxLength: 5, onUpdate: (now: string) => emitted.push(now) }).mount(element)
  return { element, field: element.querySelector('textarea')!, emitted }
}

it.each([
  { before: '', typed: '您好', at: 0, text: '您好', counter: '2/5字' },
  { before: '12345', typed: '6', at: 5, text: '12345', counter: '5/5字' },
  { before: '1234', typed: 'abc', at: 2, text: '12a34', counter: '5/5字' },
  { before: '123', typed: '😀', at: 3, text: '123😀', counter: '5/5字' },
  { before: '1234', typed: '😀', at: 4, text: '1234', counter: '4/5字' },
  { before: '1234567', typed: 'x', at: 0, text: '1234567', counter: '7/5字' },
])('"$typed" typed into "$before" gives "$text"', async ({ before, typed, at, text, counter }) => {
  const { element, field, emitted } = mount(before)
  field.value = before.slice(0, at) + typed + before.slice(at)
  field.setSelectionRange(at + typed.length, at + typed.length)
  field.dispatchEvent(new Event('input'))
  await nextTick()
  expect(field.value).toBe(text)
  expect(emitted).toEqual(text === before ? [] : [text])
  expect(element.textContent).toBe(counter)
})

it('emits a word while the keyboard composes it, but shortens the field only afterwards', async () => {
  const { field, emitted } = mount('')
  field.dispatchEvent(new Event('compositionstart'))
  field.value = 'lancang'
  field.dispatchEvent(new Event('input'))
  await nextTick()
  expect([field.value, emitted]).toEqual(['lancang', ['lanca']])

  field.dispatchEvent(new Event('compositionend'))
  expect(field.value).toBe('lanca')
})
