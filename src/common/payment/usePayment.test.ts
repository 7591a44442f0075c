import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { apiQuestionPaperInfo } from '@/common/api/questionBank'
import type { PaymentResult } from '@/common/api/records'
import { RequestError, Unanswered } from '@/common/api/request'
import { showLoading, showModal } from '@/platform/dialogs'
import { TransportError } from '@/platform/http'
import { phonePayment } from '@/platform/phonePayment'
import { purchases } from './purchases'
import { usePayment } from './usePayment'

vi.mock('@/platform/dialogs', () => ({ showLoading: vi.fn(), showModal: vi.fn() }))
vi.mock('@/platform/phonePayment', () => ({ phonePayment: { pay: vi.fn() }, awaitReturn: () => returned }))
vi.mock('@/platform/pages', () => ({
  onBackKey: vi.fn(),
  onPageShow: vi.fn(),
  onPageHide: vi.fn(),
  usePage: () => ({ ifOnTop: (action: () => unknown) => isOnTop && action() }),
}))
vi.mock('@/common/store/user_store', () => ({ userStore: () => ({ userId: 1, renewUserInfo: async () => {} }) }))
vi.mock('@/common/api/questionBank', async (load) => ({ ...(await load<object>()), apiQuestionPaperInfo: vi.fn() }))

let paper: string
let isOnTop: boolean
let masks: number
/** Resolves when the user has come back from the payment without a report. */
let returned: Promise<undefined>
let pages = effectScope()

const payment = ' sign=a%2Bb&body={"名":1}'
const waiting: PaymentResult = { order_id: 7, payment, pay_status: 'paying' }

/** What the server says of the paper after a payment. */
const isKnown = vi.fn<() => Promise<boolean>>()

function sell(order: unknown, use = usePayment) {
  const endings = { paidAtOnce: vi.fn(), paid: vi.fn(), reload: vi.fn(), failed: vi.fn() }
  const sale = { ...endings, create: vi.fn().mockResolvedValue(order) }
  const subject = paper
  const ended = () => Object.entries(endings).flatMap(([name, { mock }]) => mock.calls.map(() => name))
  return { ...sale, ...pages.run(() => use({ ...sale, kind: 'paper', subject: () => ({ paper: subject }) }))!, ended }
}

const messages = () => vi.mocked(showModal).mock.calls.map(([{ content }]) => content)

afterEach(() => {
  pages.stop()
  vi.useRealTimers()
})
beforeEach(() => {
  pages = effectScope()
  paper = crypto.randomUUID()
  isOnTop = true
  masks = 0
  returned = new Promise(() => {})
  purchases.ofKind('paper').forEach(purchases.forget)
  isKnown.mockReset().mockResolvedValue(true)
  vi.mocked(apiQuestionPaperInfo).mockImplementation(async () => ({ power: Number(await isKnown()) }) as never)
  vi.mocked(phonePayment.pay).mockReset().mockResolvedValue()
  vi.mocked(showModal).mockClear()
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
  await open()
  expect(sheet.visible).toBe(false)
  expect(create).toHaveBeenCalledOnce()
  const reopened = sell(waiting)
  await reopened.sheet.onConfirm('yue')
  expect(reopened.create).not.toHaveBeenCalled()

  failReload(new Error('offline'))
  await expect(first).rejects.toThrow('offline')
  expect(ended()).toEqual(['paid'])
  expect(masks).toBe(0)
  await open()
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
  const { sheet, ended } = sell(waiting)
  isKnown.mockImplementation(no)
  for (const answer of answers) isKnown.mockImplementationOnce(answer)
  const paying = sheet.onConfirm('wx')
  await vi.advanceTimersByTimeAsync(10_000)
  await paying
  expect(ended()).toEqual([ending])
  expect(messages()).toEqual(ending === 'paid' ? [] : ['支付结果确认中，请勿重复支付'])
  expect(masks).toBe(0)
})

it('sells what was paid again only when the server knows of the payment, or after five minutes', async () => {
  vi.useFakeTimers()
  isKnown.mockImplementation(no)
  const { sheet, open } = sell(waiting)
  async function buy() {
    const paying = sheet.onConfirm('wx')
    await vi.advanceTimersByTimeAsync(10_000)
    await paying
    await open()
    return sheet.visible
  }
  expect(await buy()).toBe(false)
  isKnown.mockImplementation(yes)
  await vi.advanceTimersByTimeAsync(5000)
  expect(messages()).toContain('您刚才的支付已成功，请查看试卷')
  await open()
  expect(sheet.visible).toBe(true)

  sheet.visible = false
  isKnown.mockImplementation(no)
  expect(await buy()).toBe(false)
  await vi.advanceTimersByTimeAsync(5 * 60_000)
  await open()
  expect(sheet.visible).toBe(true)
})

it('asks the server at the next tap whether a failed payment has arrived after all', async () => {
  vi.mocked(phonePayment.pay).mockRejectedValue(new Error('timeout'))
  const { sheet, open, hasArrived, reload, ended } = sell(waiting)
  await sheet.onConfirm('wx')
  // A class is cancelled if `hasArrived` doesn't say within three seconds that it is paid. So it must not wait for a slow reload of
  // the page.
  reload.mockReturnValueOnce(new Promise(() => {}))
  expect(await hasArrived()).toBe(true)
  expect(ended()).toEqual(['reload', 'failed'])
  isKnown.mockImplementation(no)
  await sheet.onConfirm('wx')
  await open()
  expect(sheet.visible).toBe(true)

  // Without an answer, the user can go on after three seconds. Until then, they can't tap anything else.
  sheet.visible = false
  await vi.waitUntil(() => !masks)
  vi.useFakeTimers()
  isKnown.mockReturnValue(new Promise(() => {}))
  void open()
  await vi.advanceTimersByTimeAsync(0)
  expect(masks).toBe(1)
  await vi.advanceTimersByTimeAsync(3000)
  expect(sheet.visible).toBe(true)
})

/** Loads the app's code again, with what the phone has kept. */
async function startApp() {
  const kept = (await import('@/platform/storage')).storage.get('payments') ?? []
  vi.resetModules()
  const { storage } = await import('@/platform/storage')
  storage.set('payments', kept)
  return (await import('./usePayment')).usePayment
}

it.each([
  ['nothing', no, '暂时无法确认支付结果，请先查看试卷，以免重复支付'],
  ['the payment', yes, '您刚才的支付已成功，请查看试卷'],
])(
  'if the phone drops the app during a payment and the server knows %s, the user reads that, and later that it has arrived',
  async (_, answer, text) => {
    isKnown.mockImplementation(answer)
    vi.mocked(phonePayment.pay).mockReturnValue(new Promise(() => {}))
    void sell(waiting, await startApp()).sheet.onConfirm('wx')
    await vi.waitUntil(() => vi.mocked(phonePayment.pay).mock.calls.length)
    pages.stop()

    pages = effectScope()
    const usePaymentAgain = await startApp()
    vi.useFakeTimers()
    const { sheet, open, reload, ended } = sell(waiting, usePaymentAgain)
    // The user needn't wait for it.
    reload.mockReturnValue(new Promise(() => {}))
    await open()
    expect(sheet.visible).toBe(false)
    await vi.advanceTimersByTimeAsync(10_000)
    expect(messages()).toEqual([text])
    expect(ended()).toEqual(['reload'])
    await open()
    expect(sheet.visible).toBe(true)

    isKnown.mockImplementation(yes)
    await vi.advanceTimersByTimeAsync(5000)
    expect(messages().at(-1)).toBe('您刚才的支付已成功，请查看试卷')
  },
)

it('asks about an interrupted purchase first, then about all, but only on a page that concerns them', async () => {
  isKnown.mockImplementation(no)
  const failed = sell(waiting)
  vi.mocked(phonePayment.pay).mockRejectedValueOnce(new Error('cancelled'))
  await failed.sheet.onConfirm('wx')
  pages.stop()
  vi.useFakeTimers()
  purchases.enter(purchases.begin('paper', { paper: 'another' }), 'interrupted')

  pages = effectScope()
  paper = 'a third'
  sell(waiting)
  await vi.advanceTimersByTimeAsync(10_000)
  expect(messages()).toEqual([])

  const list = sell(waiting, (sale) => usePayment({ ...sale, concerns: () => true }))
  await vi.advanceTimersByTimeAsync(10_000)
  expect(messages()).toEqual(['暂时无法确认支付结果，请先查看试卷，以免重复支付'])
  isKnown.mockImplementation(yes)
  await vi.advanceTimersByTimeAsync(5000)
  expect(list.ended()).toEqual(['reload', 'reload', 'reload'])
})

it('asks the server if the user comes back without a report, and still counts a late one', async () => {
  vi.useFakeTimers()
  isKnown.mockImplementation(no)
  returned = Promise.resolve(undefined)
  const reports: { paid: () => void; cancelled: (error: Error) => void }[] = []
  vi.mocked(phonePayment.pay).mockImplementation(
    () => new Promise((paid, cancelled) => reports.push({ paid, cancelled })),
  )
  const { sheet, open, create, ended } = sell(waiting)
  for (const count of [1, 2]) {
    await sheet.onConfirm('wx')
    expect(reports).toHaveLength(count)
    await vi.advanceTimersByTimeAsync(60_000)
    expect(messages().at(-1)).toBe('暂时无法确认支付结果，请先查看试卷，以免重复支付')
  }
  await open()
  reports[1]!.paid()
  await vi.advanceTimersByTimeAsync(0)
  reports[0]!.cancelled(new Error('cancelled'))
  await vi.advanceTimersByTimeAsync(0)
  // The user has paid again since the first payment, so its late report says nothing.
  expect(ended()).not.toContain('failed')
  await sheet.onConfirm('wx')
  expect(create).toHaveBeenCalledTimes(2)
  expect(messages().at(-1)).toBe('支付结果确认中，请勿重复支付')
  isKnown.mockImplementation(yes)
  await vi.advanceTimersByTimeAsync(5000)
  expect(messages().at(-1)).toBe('您刚才的支付已成功，请查看试卷')
})

it.each([
  ['has paid', true, ['支付结果确认中，请勿重复支付'], 'reload'],
  ['has cancelled', false, [], 'failed'],
])(
  'if the phone reports only after the return that the user %s, the page says so once',
  async (_, pays, texts, ending) => {
    vi.useFakeTimers()
    isKnown.mockImplementation(no)
    returned = Promise.resolve(undefined)
    const report = () => new Promise<void>((paid, cancelled) => setTimeout(pays ? paid : cancelled, 3000))
    vi.mocked(phonePayment.pay).mockImplementation(report)
    const { sheet, ended } = sell(waiting)
    await sheet.onConfirm('wx')
    await vi.advanceTimersByTimeAsync(20_000)
    expect(messages()).toEqual(texts)
    expect(ended()).toEqual([ending])
  },
)

it.each([
  [new Unanswered('我的订单'), ['reload']],
  [new RequestError('库存不足'), []],
])('after the error "%s" these endings run: %j', async (failure, endings) => {
  const { create, sheet, ended } = sell(waiting)
  create.mockRejectedValue(failure)
  await expect(sheet.onConfirm('yue')).rejects.toThrow(failure.message)
  expect(ended()).toEqual(endings)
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
