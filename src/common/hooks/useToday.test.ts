import { afterEach, expect, it, vi } from 'vitest'
import { useChosenDay } from './useToday'

let show = () => {}
vi.mock('@/platform/pages', () => ({ onPageShow: (hook: () => void) => (show = hook) }))
afterEach(() => void vi.useRealTimers())

it.each([
  ['today', '2026-03-05', '2026-03-06'],
  ['another day', '2026-03-09', '2026-03-09'],
])('when the user comes back the next morning after choosing %s (%s), the page shows %s', (_, chosen, shown) => {
  vi.useFakeTimers({ now: new Date(2026, 2, 5, 22) })
  const { today, day } = useChosenDay()
  day.value = chosen
  vi.setSystemTime(new Date(2026, 2, 6, 7))
  show()
  expect([today.value, day.value]).toEqual(['2026-03-06', shown])
})
