// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { createApp, nextTick, type Component } from 'vue'
import { pageKey } from '@/platform/pages/hooks'
import type { OpenPage } from '@/platform/pages/stack'
import AppointCalendar from '../appoint-calendar/appoint-calendar.vue'
import CampCalendar from '../camp-calendar/camp-calendar.vue'
import TarnCalendar from '../tarn-calendar/tarn-calendar.vue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

/** Opens a calendar at a given time and in a given time zone, and reads what the user sees. */
function openCalendar(calendar: Component, props: object, time: string, zone = 'Asia/Shanghai') {
  vi.stubEnv('TZ', zone)
  vi.setSystemTime(time)
  const onOnDayClick = vi.fn()
  const page = { hooks: {} } as OpenPage
  const element = document.createElement('div')
  createApp(calendar, { ...props, onOnDayClick })
    .provide(pageKey, page)
    .mount(element)

  const days = () => [...element.querySelectorAll<HTMLButtonElement>('[aria-pressed]')]
  const number = (day: Element) => day.querySelector('span')!.textContent!.trim()
  return {
    days,
    lastClick: () => onOnDayClick.mock.lastCall?.[0],
    pickable: () =>
      days()
        .filter(({ disabled }) => !disabled)
        .map(number),
    chosen: () =>
      days()
        .filter((day) => day.getAttribute('aria-pressed') === 'true')
        .map(number),
    /** The days of the weeks that are visible. */
    seen() {
      const weeks = element.querySelector<HTMLElement>('[style*=translateY]')!
      const rows = (text: string) => Math.round(parseFloat(text.replace('translateY(', '')) / 0.8)
      const first = -rows(weeks.style.transform) * 7
      return days()
        .slice(first, first + rows(weeks.parentElement!.style.height) * 7)
        .map(number)
    },
    async tap(label: string) {
      const button = element.querySelector<HTMLElement>(`[aria-label=${label}]`)
      ;(button ?? days().find((day) => !day.disabled && number(day) === label))!.click()
      await nextTick()
    },
    async comeBack(later: string) {
      vi.setSystemTime(later)
      page.hooks.show!.forEach((show) => show('foreground'))
      await nextTick()
    },
  }
}

const marchFrom = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, i) => (first + i === 12 ? '今' : String(first + i)))

it.each([
  ['appoint', {}, marchFrom(12, 31), AppointCalendar],
  ['appoint', { disabledAfter: true }, ['今'], AppointCalendar],
  ['camp', {}, marchFrom(12, 31), CampCalendar],
  ['camp', { disabledAfter: true }, marchFrom(12, 31), CampCalendar],
  ['tarn', {}, marchFrom(1, 31), TarnCalendar],
  ['tarn', { disabledAfter: true }, marchFrom(1, 12), TarnCalendar],
])('early on 12 March, the %s calendar with %o offers only the allowed days', (_, props, days, calendar) => {
  const { pickable } = openCalendar(calendar, props, '2025-03-12T07:30:00+08:00')
  expect(pickable()).toEqual(days)
})

it('reports a picked day and a change of month, and remembers the picked day', async () => {
  const { tap, lastClick, chosen } = openCalendar(AppointCalendar, {}, '2025-01-08T20:00:00-05:00', 'America/New_York')
  expect(chosen()).toEqual(['今'])
  await tap('15')
  expect(lastClick()).toEqual({ date: '2025-01-15', month: '2025-01', type: 1, week: '星期三' })
  await tap('上个月')
  expect(lastClick()).toEqual({ date: '2024-12-01', month: '2024-12', type: 0 })
  expect(chosen()).toEqual([])
  await tap('下个月')
  expect(chosen()).toEqual(['15'])
})

it('marks the day that the page has chosen', () => {
  const { chosen } = openCalendar(CampCalendar, { chosen: '2025-03-10' }, '2025-03-12T12:00:00+08:00')
  expect(chosen()).toEqual(['10'])
})

it('folds to the current week, and still shows a week when the month changes', async () => {
  const { tap, seen } = openCalendar(TarnCalendar, { open: false }, '2025-03-31T12:00:00+08:00')
  expect(seen()).toEqual(['30', '今', '1', '2', '3', '4', '5'])
  await tap('下个月')
  expect(seen()).toEqual(['27', '28', '29', '30', '1', '2', '3'])
  await tap('展开')
  expect(seen()).toHaveLength(35)
  await tap('下个月')
  await tap('下个月')
  await tap('收起')
  expect(seen()).toEqual(['1', '2', '3', '4', '5', '6', '7'])
})

it('shows the new week when the user comes back on Sunday', async () => {
  const { comeBack, seen } = openCalendar(TarnCalendar, { open: false }, '2025-03-15T22:00:00+08:00')
  await comeBack('2025-03-16T07:00:00+08:00')
  expect(seen()).toEqual(['今', '17', '18', '19', '20', '21', '22'])
})

it('marks future days without a class, whether the server sends its flags as text or as numbers', () => {
  const monthDayData = [
    { full_date: '2025-03-29', is_course: '1' },
    { full_date: '2025-03-30', is_course: 0 },
  ]
  const wholeMonth = [...monthDayData, { full_date: '2025-03-31', is_course: 0 }]
  const without = (data: unknown) =>
    openCalendar(AppointCalendar, { monthDayData: data }, '2025-03-28T12:00:00+08:00')
      .days()
      .map(({ textContent }) => textContent!)
      .filter((text) => text.includes('无'))
      .map((text) => parseInt(text))
  expect(without(wholeMonth)).toEqual([30, 31])
  expect(without(monthDayData), 'the answer ends before the 31st').toEqual([30])
  expect(without(null)).toEqual([29, 30, 31])
})

it('keeps the marked day at midnight, because the page still shows that day', async () => {
  const { days, tap } = openCalendar(TarnCalendar, {}, '2025-03-12T23:59:00+08:00')
  const marked = () => days().findIndex((day) => day.getAttribute('aria-pressed') === 'true')
  const before = marked()
  vi.setSystemTime('2025-03-13T00:01:00+08:00')
  await tap('收起')
  expect(marked()).toBe(before)
})

it('changes to the new day when the user comes back after midnight', async () => {
  const { comeBack, pickable, lastClick } = openCalendar(CampCalendar, {}, '2025-03-29T23:00:00+08:00')
  await comeBack('2025-03-30T07:00:00+08:00')
  expect(pickable()).toEqual(['今', '31'])
  await comeBack('2025-04-01T07:00:00+08:00')
  expect(lastClick()).toEqual({ date: '2025-04-01', month: '2025-04', type: 0 })
})
