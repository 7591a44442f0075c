// @vitest-environment happy-dom
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { storage } from '@/platform/storage'
import { useCouponStrip } from './useCouponStrip'

/**
 * `vi.mock` factories are moved above the imports, so the object they read must be hoisted too.
 * Each case only replaces its `answer`.
 */
const coupons = vi.hoisted(() => ({ answer: [] as object[] }))
vi.mock('@/common/api/indexFamily', () => ({ apiIndexCoupons: async () => coupons.answer }))
vi.mock('@/platform/pages', () => ({
  onPageShow: () => {},
  usePage: () => ({ ifOnTop: (action: () => unknown) => action() }),
}))

// In the first case nothing is stored, so `hasRoom` starts as true and stays so, because the lines
// are already shown when the answer comes. In the third, the stored false becomes true, as the
// lines are still hidden.
it.each([
  { atLastVisit: undefined, areLinesShown: true, now: false, hasRoom: true },
  { atLastVisit: false, areLinesShown: true, now: true, hasRoom: false },
  { atLastVisit: false, areLinesShown: false, now: true, hasRoom: true },
  { atLastVisit: true, areLinesShown: false, now: false, hasRoom: false },
])('the lines make room for the strip only before the user sees them: %o', async (visit) => {
  setActivePinia(createPinia())
  storage.clear()
  if (visit.atLastVisit !== undefined) storage.set('hasCouponsToClaim', visit.atLastVisit)
  coupons.answer = visit.now ? [{ is_receive: 1 }, { is_receive: 0 }] : [{ is_receive: 1 }]

  const strip = effectScope().run(() => useCouponStrip(() => visit.areLinesShown))!
  strip.load()
  // In each case the awaited value differs from the stored one, so this can't pass before the
  // answer has arrived.
  await expect.poll(() => storage.get('hasCouponsToClaim')).toBe(visit.now)
  expect([strip.hasRoom.value, strip.hasUnclaimed.value]).toEqual([visit.hasRoom, visit.now])
})
