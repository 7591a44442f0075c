import { beforeEach, expect, it, vi } from 'vitest'
import { apiOrderCalcPrice, type PriceQuote } from '@/common/api/order'
import { useSpecChoice } from './useSpecChoice'

vi.mock('@/common/api/order', () => ({ apiOrderCalcPrice: vi.fn() }))
vi.mock('@/common/store/user_store', () => ({ userStore: () => ({ isLogin: true }) }))
vi.mock('@/common/utils/goPage', () => ({ goLogin: vi.fn() }))

const paperback = { id: 11, name: '平装', sale_price: 10 }
const hardcover = { id: 12, name: '精装', sale_price: 30 }

/** The price calls so far. The test answers them by hand. */
let calls: { answer(price: number): void; fail(): void }[]

beforeEach(() => {
  calls = []
  vi.mocked(apiOrderCalcPrice).mockImplementation(
    () =>
      new Promise((resolve, reject) =>
        calls.push({
          answer: (price) => resolve({ priceData: { price } } as PriceQuote),
          fail: () => reject(new Error('网络异常')),
        }),
      ),
  )
})

function begin() {
  const choice = useSpecChoice(() => ({ id: 1, specs: [paperback, hardcover] }))
  const shown = () => [
    choice.spec.value?.name,
    choice.quantity.value,
    choice.isPriced.value && choice.quote.value?.priceData.price,
  ]
  return { ...choice, shown }
}

it('keeps the answer to the latest call, whether the earlier ones succeed or fail', async () => {
  const { price, step, choose, shown } = begin()
  const asked = [price(), step(1), choose(hardcover)]
  calls[2]!.answer(60)
  calls[1]!.fail()
  calls[0]!.answer(10)
  expect(await Promise.all(asked)).toEqual([false, false, true])
  expect(shown()).toEqual(['精装', 2, 60])
})

it('goes back to the last choice that had a price when a price fails', async () => {
  const { step, choose, shown } = begin()
  const first = step(-1)
  calls[0]!.answer(10)
  await first

  void choose(hardcover)
  const last = step(1)
  expect(shown()).toEqual(['精装', 2, false])
  calls[2]!.fail()
  await expect(last).rejects.toThrow('网络异常')
  expect(shown()).toEqual(['平装', 1, 10])
})

it('keeps the choice if no price has ever loaded', async () => {
  const { choose, shown } = begin()
  const asked = choose(hardcover)
  calls[0]!.fail()
  await expect(asked).rejects.toThrow()
  expect(shown()).toEqual(['精装', 1, false])
})
