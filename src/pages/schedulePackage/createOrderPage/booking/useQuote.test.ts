import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { apiScheduleCourseClcPrice, apiScheduleCourseSure, type BookingPreview } from '@/common/api/ScheduleCourse'
import { Refusal } from '@/common/api/request'
import { useQuote } from './useQuote'

vi.mock('@/common/api/ScheduleCourse', async (original) => ({
  ...(await original<object>()),
  apiScheduleCourseClcPrice: vi.fn(),
  apiScheduleCourseSure: vi.fn(),
}))
vi.mock('@/platform/pages', () => ({
  onPageShow: (load: () => void) => (show = load),
  usePage: () => ({ ifOnTop: (act: () => unknown) => act() }),
}))

let show: () => void
const flushPromises = () => new Promise((resolve) => setTimeout(resolve))

/** Opens a class with four free seats at 10 each. The learner has a card with the id 7. */
async function begin() {
  const prices: { resolve(price: object): void; reject(failure: Error): void }[] = []
  vi.mocked(apiScheduleCourseClcPrice).mockImplementation(
    () => new Promise((resolve, reject) => prices.push({ resolve: resolve as never, reject })),
  )
  const quote = effectScope().run(() => useQuote({ id: 1, is_hole: 0 }))!

  function offer(changes = {}) {
    const preview = { class_type: 0, single_seat: 0, rest_number: 4, cards: [{ id: 7 }], pay_money: { payAmount: 10 } }
    vi.mocked(apiScheduleCourseSure).mockResolvedValue({ ...preview, ...changes } as unknown as BookingPreview)
  }

  async function open(changes?: object) {
    offer(changes)
    show()
    await flushPromises()
  }

  /** Answers a price request. `call` is its position in the order in which the requests were sent. */
  async function end(call: number, result: number | string | Error) {
    if (result instanceof Error) prices[call]!.reject(result)
    else prices[call]!.resolve({ payAmount: result })
    await flushPromises()
  }

  /** The number of seats and their price, or false until the price has loaded. */
  const shown = () => [quote.seats.value, quote.isPriced.value && quote.priced.value!.price.payAmount]

  await open()
  return { ...quote, offer, open, end, shown }
}

it('shows the price of the last choice, whichever answer comes first', async () => {
  const { chooseSeats, end, shown } = await begin()
  expect(shown()).toEqual([1, 10])
  chooseSeats(3)
  chooseSeats(2)
  await end(1, 20)
  await end(0, 30)
  expect(shown()).toEqual([2, 20])
})

it.each([
  ['a failure', new Error('offline')],
  ['a refusal', new Refusal()],
])('after %s, returns to the last number of seats that has a price', async (_, failure) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { chooseSeats, end, shown } = await begin()
  chooseSeats(2)
  await end(0, 20)
  chooseSeats(3)
  expect(shown()).toEqual([3, false])
  await end(1, failure)
  expect(shown()).toEqual([2, 20])
})

it('loads the price of the chosen seats again for a new preview, and drops choices that are no longer possible', async () => {
  const { chooseSeats, cardId, open, end, shown } = await begin()
  cardId.value = 7
  chooseSeats(3)
  await end(0, 30)
  await open({ pay_money: { payAmount: 11 } })
  await end(1, 33)
  expect([...shown(), cardId.value]).toEqual([3, 33, 7])

  chooseSeats(4)
  await open({ rest_number: 2, cards: [] })
  await end(2, 40)
  expect([...shown(), cardId.value]).toEqual([1, 10, 0])
})

it.each([
  ['accepts the same price', '20.00', {}, undefined],
  ['refuses a different price', 25, {}, '请确认订单金额后重新提交'],
  ['refuses to charge money if the card is no longer offered', 20, { cards: [] }, '请确认订单金额后重新提交'],
  ['keeps the seats if the price fails to load', new Error('offline'), {}, ''],
])('asks for the price again before the order, and %s', async (_, price, changes, refusal) => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { chooseSeats, cardId, termsText, confirm, offer, end, seats } = await begin()
  cardId.value = 7
  chooseSeats(2)
  await end(0, 20)
  const seen = termsText()
  offer(changes)
  const isOver = vi.fn()
  const outcome = confirm(seen).then(isOver, ({ message }: Error) => isOver(message))
  await flushPromises()
  expect(isOver).not.toHaveBeenCalled()
  await end(1, price)
  await outcome
  expect(isOver).toHaveBeenCalledWith(refusal)
  expect(seats.value).toBe(2)
})
