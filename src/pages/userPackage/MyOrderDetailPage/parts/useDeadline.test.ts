/*
 * Checks when an order is cancelled because its time to pay is over, and above all when it must
 * not be. `openOrder` builds the refs and sheets that `useDeadline` works with, and a small server
 * whose answer a test can change between two loads. The tests call `load` themselves, and
 * `useDeadline` gets the same function as its `reload`.
 */
import { expect, it, vi } from 'vitest'
import { effectScope, reactive, ref, shallowRef } from 'vue'
import { apiUserCancelOrder, type Order } from '@/common/api/user'
import { purchases } from '@/common/payment/purchases'
import { useDeadline } from './useDeadline'

vi.mock('@/common/store/user_store', () => ({ userStore: () => ({ userId: 1 }) }))
vi.mock('@/common/api/user', () => ({ apiUserCancelOrder: vi.fn() }))

/**
 * A timer runs after the promise callbacks that are already waiting, so their follow-up work is
 * done by then.
 */
const flushPromises = () => new Promise((resolve) => setTimeout(resolve))

/** An order that the server can't cancel, because the phone is offline. */
function openOrder(fields: object) {
  // The reset also clears the calls of earlier orders, so each count starts at 0.
  vi.mocked(apiUserCancelOrder).mockReset().mockRejectedValue(new Error('offline'))
  const server = { fields: fields as object | undefined }
  const order = { data: shallowRef<Order>(), loading: ref(false), success: ref(false) }
  const paymentSheet = reactive({ isPaying: false })
  const reasons = { state: ref('ready') }
  const actions = { paymentSheet, cancelSheet: { reasons }, closeSheets: vi.fn(), reason: ref('不想要了') } as never
  // Without fields, the load fails: `success` turns false, but the old order stays in `data`.
  const load = vi.fn(() => {
    order.success.value = !!server.fields
    if (server.fields) order.data.value = { id: 7, status: 0, overtime: 0, ...server.fields } as Order
  })
  const { secondsLeft } = effectScope().run(() => useDeadline({ order, actions, reload: load }))!
  return { server, load, secondsLeft, paymentSheet }
}

// Only 0 means that the time is over. A missing or empty `overtime` is no deadline at all, and
// status 5 has none even with 0.
it.each([
  [{}, 0, 1],
  [{ status: '0', overtime: '0' }, 0, 1],
  [{ overtime: undefined }, undefined, 0],
  [{ overtime: '' }, undefined, 0],
  [{ status: 5 }, undefined, 0],
  [{ overtime: 60 }, 60, 0],
])('an order with %o has %s seconds left, and is cancelled %i times', async (fields, left, times) => {
  const { load, secondsLeft } = openOrder(fields)
  load()
  await flushPromises()
  // The failed cancellation left the order unpaid, so this load shows it as expired again. It must
  // not lead to a second attempt.
  load()
  await flushPromises()
  expect(secondsLeft.value).toBe(left)
  // Compares the number of calls and what they sent, including the chosen reason.
  expect(vi.mocked(apiUserCancelOrder).mock.calls).toEqual(Array(times).fill([{ order_id: 7, text: '不想要了' }]))
})

it.each([
  ['cancels an order if the server agrees that its time is over', {}, 1],
  ['cancels no order that was paid on another phone', { status: 1 }, 0],
  ['cancels no order that has time left, because the clock of the phone is wrong', { overtime: 60 }, 0],
  ["cancels no order that can't be loaded", undefined, 0],
])('%s', async (_, latest, times) => {
  // The time runs out almost at once, but not before the test has changed the server's answer.
  const { server, load } = openOrder({ overtime: 0.01 })
  load()
  server.fields = latest
  // The test has loaded once, so a second call must come from `useDeadline`, which asks the server
  // before it cancels.
  await vi.waitUntil(() => load.mock.calls.length > 1, { timeout: 30_000 })
  await flushPromises()
  expect(apiUserCancelOrder).toHaveBeenCalledTimes(times)
})

it('waits for a running payment, and does not cancel a paid order', async () => {
  // Different ids keep the two purchases apart, because `purchases` is shared by both rounds.
  for (const [id, isPaid] of [
    [8, true],
    [9, false],
  ] as const) {
    const { load, paymentSheet } = openOrder({ id })
    paymentSheet.isPaying = true
    load()
    await flushPromises()
    // The order has 0 seconds left already, so it is the running payment that holds the
    // cancellation back.
    expect(apiUserCancelOrder).not.toHaveBeenCalled()
    const purchase = purchases.begin('order', { order: id })
    purchase.order_id = id
    // The outcome is recorded before `isPaying` turns false, so it is known when the waiting ends.
    purchases.enter(purchase, isPaid ? 'paid' : 'failed')
    load()
    paymentSheet.isPaying = false
    await flushPromises()
    // The phone forgets a payment after some minutes, even if the server hasn't learned of it.
    purchases.forget(purchase)
    await flushPromises()
    // The failed payment leads to one cancellation. The paid order stays, even after its purchase
    // is forgotten.
    expect(apiUserCancelOrder).toHaveBeenCalledTimes(isPaid ? 0 : 1)
  }
})
