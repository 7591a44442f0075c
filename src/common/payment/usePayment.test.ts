import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { PaymentResult } from '@/common/api/records'
import { RequestError, Unanswered } from '@/common/api/request'
import { showLoading, showModal } from '@/platform/dialogs'
import { TransportError } from '@/platform/http'
import { phonePayment } from '@/platform/phonePayment'
import { usePayment } from './usePayment'

vi.mock('@/platform/dialogs', () => ({ showLoading: vi.fn(), showModal: vi.fn() }))
vi.mock('@/platform/phonePayment', () => ({ phonePayment: { pay: vi.fn() } }))
vi.mock('@/platform/pages', () => ({
  onBackKey: vi.fn(),
  usePage: () => ({ path: '/product', query, ifOnTop: (action: () => unknown) => isOnTop && action() }),
}))
vi.mock('@/common/store/user_store', () => ({ userStore: () => ({ userInfo: { id: 1 } }) }))

let query: Record<string, string>
let isOnTop: boolean
let masks: number

const payment = ' sign=a%2Bb&body={"名":1}'
const waiting: PaymentResult = { order_id: 7, payment, pay_status: 'paying' }

function sell(order: unknown) {
  const endings = { paidAtOnce: vi.fn(), paid: vi.fn(), reload: vi.fn(), failed: vi.fn() }
  const sale = { ...endings, create: vi.fn().mockResolvedValue(order), isKnown: vi.fn().mockResolvedValue(true) }
  const ended = () => Object.entries(endings).flatMap(([name, { mock }]) => mock.calls.map(() => name))
  return { ...sale, ...usePayment(sale), ended }
}

afterEach(() => void vi.useRealTimers())
beforeEach(() => {
  // Each test sells another product.
  query = { id: crypto.randomUUID() }
  isOnTop = true
  masks = 0
  vi.mocked(phonePayment.pay).mockReset().mockResolvedValue()
  vi.mocked(showLoading).mockImplementation(() => {
    masks++
    return () => masks--
  })
})

it.each([
  ['ali', 'done', true, undefined, 'paidAtOnce'],
  ['ali', 'paying', true, 'alipay', 'paid'],
  ['wx', 'paying', false, 'wxpay', 'failed'],
  ['yue', 'paying', true, 'wxpay', 'paid'],
] as const)(
  'method %s, status %s, phone pays: %s → provider %s, ending %s',
  async (payType, pay_status, agrees, provider, ending) => {
    if (!agrees) vi.mocked(phonePayment.pay).mockRejectedValue(new Error('cancelled'))
    const { sheet, ended } = sell({ ...waiting, pay_status })
    await sheet.onConfirm(payType)
    expect(vi.mocked(phonePayment.pay).mock.calls).toEqual(provider ? [[{ provider, orderInfo: payment }]] : [])
    expect(ended()).toEqual([ending])
    expect(masks).toBe(0)
  },
)

it('starts no second order on any page until the ending is done, and doesn’t call `failed` if the ending fails', async () => {
  const { sheet, open, create, paid, ended } = sell(waiting)
  let failReload!: (error: Error) => void
  paid.mockReturnValueOnce(new Promise((_, reject) => (failReload = reject)))

  const first = sheet.onConfirm('ali')
  await sheet.onConfirm('ali')
  await vi.waitUntil(() => ended().length)
  await sheet.onConfirm('ali')
  open()
  expect(sheet.visible).toBe(false)
  expect(create).toHaveBeenCalledOnce()
  const reopened = sell(waiting)
  await reopened.sheet.onConfirm('yue')
  expect(reopened.create).not.toHaveBeenCalled()

  failReload(new Error('offline'))
  await expect(first).rejects.toThrow('offline')
  expect(ended()).toEqual(['paid'])
  expect(masks).toBe(0)
  open()
  expect(sheet.visible).toBe(true)
})

const no = () => Promise.resolve(false)
const yes = () => Promise.resolve(true)

it.each([
  ['knows it after two seconds', [no, no, yes], 'paid'],
  ['can’t be reached at first', [() => Promise.reject(new TransportError('offline')), yes], 'paid'],
  ['leaves the first question without an answer', [() => new Promise<never>(() => {}), yes], 'paid'],
  ['never knows it', [], 'reload'],
])('asks again after a payment by phone if the server %s', async (_, answers, ending) => {
  vi.useFakeTimers()
  const { sheet, isKnown, ended } = sell(waiting)
  isKnown.mockImplementation(no)
  for (const answer of answers) isKnown.mockImplementationOnce(answer)
  const paying = sheet.onConfirm('wx')
  await vi.advanceTimersByTimeAsync(10_000)
  await paying
  expect(ended()).toEqual([ending])
  const warnings = vi.mocked(showModal).mock.calls.map(([{ content }]) => content)
  expect(warnings).toEqual(ending === 'paid' ? [] : ['支付结果确认中，请勿重复支付'])
  expect(masks).toBe(0)
})

it('sells what was just paid again only when the server knows of the payment or five minutes have passed', async () => {
  vi.useFakeTimers()
  const { sheet, open, isKnown, ended } = sell(waiting)
  async function buy() {
    const paying = sheet.onConfirm('wx')
    await vi.advanceTimersByTimeAsync(10_000)
    await paying
    open()
    return sheet.visible
  }
  expect(await buy()).toBe(true)
  sheet.visible = false

  isKnown.mockResolvedValue(false)
  expect(await buy()).toBe(false)
  expect(ended()).toEqual(['paid', 'reload', 'reload'])
  vi.advanceTimersByTime(5 * 60_000)
  open()
  expect(sheet.visible).toBe(true)
})

it.each([
  [new Unanswered('我的订单'), 1],
  [new RequestError('库存不足'), 0],
])('after the error "%s" it reloads %i times', async (failure, reloads) => {
  const reload = vi.fn()
  const { sheet } = usePayment({ ...sell(waiting), create: () => Promise.reject(failure), reload })
  await expect(sheet.onConfirm('yue')).rejects.toThrow(failure.message)
  expect(reload).toHaveBeenCalledTimes(reloads)
})

it('doesn’t pay after an empty answer, nor if the user has left before the order was created', async () => {
  const empty = sell([])
  await expect(empty.sheet.onConfirm('wx')).rejects.toThrow('支付失败')
  isOnTop = false
  const left = sell(waiting)
  await left.sheet.onConfirm('wx')
  expect(phonePayment.pay).not.toHaveBeenCalled()
  expect([...empty.ended(), ...left.ended()]).toEqual([])
})
