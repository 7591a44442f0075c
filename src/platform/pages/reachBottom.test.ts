// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import { watchBottom } from './reachBottom'

const reached = vi.fn()
let scroller: HTMLElement
let contentHeight: number

beforeEach(() => {
  reached.mockClear()
  scroller = document.createElement('div')
  scroller.innerHTML = '<ul></ul><div class="van-popup"><ul></ul></div>'
  Object.defineProperty(scroller, 'clientHeight', { value: 600 })
  Object.defineProperty(scroller, 'scrollHeight', { get: () => Math.max(600, contentHeight) })
  watchBottom(scroller, reached)
})

function scrollTo(top: number) {
  scroller.scrollTop = top
  scroller.dispatchEvent(new Event('scroll'))
}

function pullUp(selector = 'ul') {
  const touch = (name: string, clientY: number) =>
    scroller
      .querySelector(selector)!
      .dispatchEvent(Object.assign(new Event(name, { bubbles: true }), { touches: [{ clientY }] }))
  touch('touchstart', 500)
  for (const y of [490, 450, 400]) touch('touchmove', y)
}

it('reports once each time the user reaches the end of a long list', () => {
  contentHeight = 2000
  scrollTo(700)
  expect(reached).not.toHaveBeenCalled()
  scrollTo(1380)
  scrollTo(1400)
  expect(reached).toHaveBeenCalledOnce()
  contentHeight = 3000
  scrollTo(1500)
  scrollTo(2400)
  expect(reached).toHaveBeenCalledTimes(2)
})

it('reports each pull on a list that is too short to scroll, but no pull in a sheet', () => {
  contentHeight = 300
  pullUp()
  pullUp()
  expect(reached).toHaveBeenCalledTimes(2)
  pullUp('.van-popup ul')
  expect(reached).toHaveBeenCalledTimes(2)
})

it('reports nothing when only the layout changes', () => {
  contentHeight = 2000
  scrollTo(700)
  contentHeight = 600
  scrollTo(0)
  expect(reached).not.toHaveBeenCalled()
})
