/*
 * Drives the purchase sheet through reloads, failures and taps while its price calls are still
 * pending. The mocked price call never settles by itself: it joins a queue, and `answer` settles
 * the oldest one. So a test can place an event exactly between a request and its result. `begin`
 * leaves the sheet open with the hardback at 30, and the tests start from there.
 */
import { expect, it, vi } from 'vitest'
import { shallowRef } from 'vue'
import { apiOrderCalcPrice, type PriceQuote } from '@/common/api/order'
import { usePurchaseSheet } from './usePurchaseSheet'

vi.mock('@/common/api/order', () => ({ apiOrderCalcPrice: vi.fn() }))
vi.mock('@/common/store/user_store', () => ({ userStore: () => ({ isLogin: true }) }))
vi.mock('@/common/utils/goPage', () => ({ goLogin: vi.fn() }))
vi.mock('@/platform/dialogs', () => ({ showToast: vi.fn() }))
// The page counts as being on top, so these actions run at once.
vi.mock('@/platform/pages', () => ({ usePage: () => ({ ifOnTop: (action: () => unknown) => action() }) }))

const paperback = { id: 11, name: '平装', sale_price: 10 }
const hardback = { id: 12, name: '精装', sale_price: 30 }

/**
 * A timer runs after the promise callbacks that are already due, so pending steps have finished
 * when this resolves.
 */
const flushPromises = () => new Promise((resolve) => setTimeout(resolve))

/** An open sheet with the hardback chosen, at a price of 30. */
async function begin() {
  const waiting: { resolve(quote: PriceQuote): void; reject(failure: Error): void }[] = []
  vi.mocked(apiOrderCalcPrice).mockImplementation(
    () => new Promise((resolve, reject) => waiting.push({ resolve, reject })),
  )
  // A shallow ref reacts only when its value is replaced, so `reload` assigns a new object.
  const product = shallowRef({ id: 1, specs: [paperback, hardback] })
  const sheet = usePurchaseSheet(() => product.value)
  const { choice, isOpen } = sheet

  /** Answers the oldest price call. */
  async function answer(price: number | 'fails') {
    // Lets a call that is about to start reach the queue first. Without a waiting call, the next
    // step would throw.
    await flushPromises()
    const call = waiting.shift()!
    if (price === 'fails') call.reject(new Error('网络异常'))
    else call.resolve({ priceData: { price } } as PriceQuote)
    await flushPromises()
  }

  function reload(specs = [paperback, hardback]) {
    product.value = { id: 1, specs }
    return flushPromises()
  }

  // False if the sheet is closed. Otherwise the name of the choice and its price, with false as
  // the price while there is no current one.
  const shown = () =>
    isOpen.value && [choice.spec.value?.name, choice.isPriced.value && choice.quote.value?.priceData.price]

  // Not awaited, because opening waits for the price that the next line supplies.
  void sheet.open()
  await answer(10)
  void choice.choose(hardback)
  await answer(30)
  return { ...sheet, answer, reload, shown }
}

it('loads the price again after every reload of the page, and closes if nothing is left to choose', async () => {
  const { answer, reload, shown } = await begin()
  await reload()
  await answer(28)
  expect(shown()).toEqual(['精装', 28])

  await reload([paperback])
  expect(shown()).toEqual(['平装', false])
  await answer(8)
  expect(shown()).toEqual(['平装', 8])

  await reload([])
  expect(shown()).toBe(false)
})

// The 30 answers the request made for the hardback. It must not appear as the price of the
// paperback, which stays unpriced until the second answer brings 10.
it('loads the price again if a reload removes the choice while the sheet opens', async () => {
  const { isOpen, open, answer, reload, shown } = await begin()
  isOpen.value = false
  void open()
  await reload([paperback])
  await answer(30)
  expect(shown()).toEqual(['平装', false])
  await answer(10)
  expect(shown()).toEqual(['平装', 10])
})

it('stays closed and keeps the current choice if the first price fails', async () => {
  const { choice, isOpen, open, answer, reload } = await begin()
  isOpen.value = false
  await reload()
  // Both must run together: `open` can't reject before its call is answered, and the expectation
  // has to be attached before that happens.
  await Promise.all([expect(open()).rejects.toThrow('网络异常'), answer('fails')])
  expect([isOpen.value, choice.spec.value?.name]).toEqual([false, '精装'])
})

type Sheet = Awaited<ReturnType<typeof begin>>

// The function in a row runs between the tap and the answer. Only an undisturbed wait that ends
// with a price may hand over a line; the other rows expect nothing to be bought.
it.each<[string, (sheet: Sheet) => unknown, number | 'fails', object[]]>([
  ['the price comes', () => {}, 30, [{ product_id: 1, attr_id: 12, number: 1 }]],
  ['the price fails', () => {}, 'fails', []],
  ['the user chooses again', ({ choice }) => void choice.choose(paperback), 30, []],
  ['a reload removes the choice', ({ reload }) => reload([paperback]), 30, []],
  ['the user closes the sheet', ({ isOpen }) => (isOpen.value = false), 30, []],
])('a tap on the button waits for the price, and then %s', async (_, meanwhile, price, expected) => {
  const sheet = await begin()
  const bought: object[] = []
  // A rejection of this step is swallowed, so that it can't end the test run as an unhandled one.
  sheet.choice.step(-1).catch(() => {})
  void sheet.confirm((line) => bought.push(line))
  await flushPromises()
  expect(bought).toEqual([])

  await meanwhile(sheet)
  await sheet.answer(price)
  expect(bought).toEqual(expected)
})
