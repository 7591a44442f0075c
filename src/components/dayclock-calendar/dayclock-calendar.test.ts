// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest'
import { createApp, nextTick } from 'vue'
import { pageKey } from '@/platform/pages/hooks'
import type { OpenPage } from '@/platform/pages/stack'
import DayclockCalendar from './dayclock-calendar.vue'

afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllEnvs()
})

function openCalendar(props: Record<string, unknown> = {}) {
  const page = { hooks: {} } as OpenPage
  const element = document.createElement('div')
  createApp(DayclockCalendar, props).provide(pageKey, page).mount(element)
  return {
    page,
    chosen: () => element.querySelector('[aria-pressed=true]')?.getAttribute('aria-label'),
    async tap(label: string) {
      element.querySelector<HTMLElement>(`[aria-label^="${label}"]`)!.click()
      await nextTick()
    },
  }
}

it.each([
  ['today', '12月1日 今天', '11月30日'],
  ['an earlier day', '11月28日 未打卡', '11月28日'],
])('on the first morning of a month, after the user has chosen %s, it shows %s', async (_, shown, day) => {
  vi.setSystemTime('2025-11-30T22:00:00')
  const { page, chosen, tap } = openCalendar()
  await tap(day)
  vi.setSystemTime('2025-12-01T07:00:00')
  page.hooks.show!.forEach((show) => show('foreground'))
  await nextTick()
  expect(chosen()).toBe(shown)
})

it('lets the user choose the last seven days, even if the clocks have changed, and no older day', async () => {
  vi.stubEnv('TZ', 'America/New_York')
  vi.setSystemTime('2025-11-09T23:30:00-05:00')
  const done = { full_date: '2025-11-08', done: 1, replacement: 1, practice_id: 88 }
  const onOnDayClick = vi.fn()
  const calendar = openCalendar({ monthDayData: [done], onOnDayClick })
  const { chosen } = calendar
  async function tap(label: string) {
    onOnDayClick.mockClear()
    await calendar.tap(label)
    return onOnDayClick.mock.lastCall?.[0]
  }

  expect([await tap('11月10日'), await tap('10月31日')]).toEqual([undefined, undefined])
  expect(await tap('11月1日')).toEqual({ date: '2025-11-01', month: '2025-11', type: 1, status: 0, week: '' })
  expect(chosen()).toBe('11月9日 今天')

  expect(await tap('11月8日')).toMatchObject({ status: 1, week: '星期六', done: 1, practice_id: 88 })
  expect(chosen()).toBe('11月8日 已打卡')
  expect((await tap('11月2日')).monthDayData).toEqual([
    { ...done, replacement: 0 },
    { full_date: '2025-11-02', done: 0, replacement: 1, practice_id: '' },
  ])

  expect(await tap('上个月')).toEqual({ date: '2025-10-01', month: '2025-10', type: 0, status: 0 })
  expect(chosen()).toBe('10月1日 未打卡')
})
