// @vitest-environment happy-dom
import { createPinia, setActivePinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { HttpRequest, RequestError } from '@/common/api/request'
import { goPageWithLogin } from '@/common/utils/goPage'
import { showToast } from '@/platform/dialogs'
import { useCart } from './useCart'

vi.mock('@/platform/dialogs', () => ({ showModal: async () => true, showToast: vi.fn() }))
// `ifOnTop` runs its action at once, as if the user had stayed on the page.
vi.mock('@/platform/pages', () => {
  const page = () => ({ ifOnTop: (action: () => unknown) => action() })
  return { onPageShow: () => {}, currentPage: page, usePage: page }
})
vi.mock('@/common/utils/goPage', () => ({ goPageWithLogin: vi.fn() }))

/**
 * The timer fires after the promise callbacks that are already queued, so the cart has gone on to
 * its next wait.
 */
const flushPromises = () => new Promise((resolve) => setTimeout(resolve))

/** A cart with three lines of 1, 2 and 3 pieces. The test answers its requests by hand. */
async function openCart() {
  // The tests share the mocked toast and page opener, so calls from an earlier test would be
  // counted here.
  vi.clearAllMocks()
  setActivePinia(createPinia())
  const calls: { url: string; data: object; resolve(data: unknown): void; reject(failure: Error): void }[] = []
  // Requests stay open in `calls` until `answer` settles them, so a test can choose when each
  // answer arrives.
  vi.spyOn(HttpRequest, 'create').mockReturnValue({
    setConfig: ({ url, data }: (typeof calls)[0]) => ({
      request: () => new Promise((resolve, reject) => calls.push({ url, data, resolve, reject })),
    }),
  } as unknown as HttpRequest)

  /** Answers the oldest open call of a path, and returns the data that it has sent. */
  async function answer(path: string, result?: unknown) {
    await flushPromises()
    const place = calls.findIndex(({ url }) => url.endsWith(path))
    expect(place, `${path} is called`).not.toBe(-1)
    // An answered call leaves the list, so an empty `calls` at the end of a test proves that no
    // request is still open.
    const [call] = calls.splice(place, 1)
    if (result instanceof Error) call!.reject(result)
    else call!.resolve(result)
    await flushPromises()
    return call!.data
  }
  const price = (payAmount: unknown) => answer('calcPrice', { priceData: { payAmount } })

  // The scope owns the computed values and watchers, since no component is mounted.
  const cart = effectScope().run(useCart)!
  void cart.load()
  await answer(
    'list',
    [1, 2, 3].map((id) => ({ id, number: String(id), spec_id: id * 10, gid: id * 100, specs: [{ stock_num: 9 }] })),
  )
  return { cart, first: cart.lines.value[0]!, calls, answer, price }
}

it('loads the prices of the selected lines one after another, and adds them exactly', async () => {
  const { cart, calls, price } = await openCart()
  cart.toggleAll()
  expect(await price('0.10')).toMatchObject({ attr_id: 10, number: 1, product_id: 100, action: 'calc' })
  // After the first price, just one further request may be open. The amounts mix texts and
  // numbers, and 0.1 + 0.2 in floating point would give 0.30000000000000004.
  expect(calls).toHaveLength(1)
  await price(0.2)
  await price('19.90')
  expect([cart.total.value, cart.isPricing.value]).toEqual(['20.20', false])
})

it('has no total if an answer contains no price', async () => {
  const { cart, first, price } = await openCart()
  cart.toggleLine(first)
  await price(null)
  expect(cart.total.value).toBeUndefined()
})

it.each([{ priceData: { payAmount: 100 } }, new RequestError('商品已下架')])(
  'drops a total that is loading when one of its lines is removed: %o',
  async (late) => {
    const { cart, first, calls, answer, price } = await openCart()
    cart.toggleAll()
    void cart.removeLine(first)
    await answer('removeCart')
    // This answer belongs to the removed line. Neither its price nor its error may have an effect:
    // the prices 2 and 3 give 5.00, 2 + 3 pieces remain, and no toast appears.
    await answer('calcPrice', late)
    expect(cart.isPricing.value).toBe(true)
    await price(2)
    await price(3)
    expect([cart.total.value, cart.cartCount.value, calls]).toEqual(['5.00', 5, []])
    expect(showToast).not.toHaveBeenCalled()
  },
)

it('counts every quick tap, and sends one quantity at a time', async () => {
  const { cart, first, calls, answer } = await openCart()
  for (const by of [1, 1, 1, 1, -1] as const) {
    void cart.stepQuantity(first, by)
    await flushPromises()
  }
  expect(calls).toHaveLength(1)
  // The taps lead from 1 up to 5 and back to 4. The first is sent at once as 2, and the others are
  // merged into one request for 4.
  expect(await answer('addcart')).toMatchObject({ cart_id: 1, number: 2 })
  expect(await answer('addcart')).toMatchObject({ cart_id: 1, number: 4 })
  expect([first.number, first.wanted, cart.cartCount.value, calls]).toEqual([4, undefined, 9, []])
})

it.each([
  [undefined, 2, 1],
  [new RequestError('库存不足'), 1, 0],
])('opens the order page only if the server has accepted the new quantity: %s', async (outcome, number, orders) => {
  const { cart, first, answer } = await openCart()
  cart.toggleLine(first)
  // `settle` starts while the quantity 2 is unanswered. If the server refuses it, the line is back
  // at 1, which isn't what the user saw, so no order page opens. The `catch` turns the refusal
  // into a value to compare.
  const failure = cart.stepQuantity(first, 1).catch((error: unknown) => error)
  void cart.settle()
  await flushPromises()
  expect(goPageWithLogin).not.toHaveBeenCalled()
  await answer('addcart', outcome)
  expect([await failure, first.number, first.wanted]).toEqual([outcome, number, undefined])
  expect(goPageWithLogin).toHaveBeenCalledTimes(orders)
})
