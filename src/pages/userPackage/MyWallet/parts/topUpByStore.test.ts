/*
 * Tests that paid top-ups reach the wallet even if a step fails, with mocks in place of the server
 * and the phone's store. The mocks share two lists: buying adds a transaction to `open`, crediting
 * adds its order to `credited`, and finishing removes the transaction again. The tests break
 * single steps, then compare what is left in both lists, what the user has read and whether a
 * loading mask is still showing.
 */
import { beforeEach, expect, it, vi, type Mock } from 'vitest'
import { apiWalletGetOrderIsDone, apiWalletSetOrderStatus } from '@/common/api/wallet'
import { showLoading, showModal } from '@/platform/dialogs'
import { openPhoneStore, phoneStore, type StoreTransaction } from '@/platform/inAppPurchase'
import { buyTopUp, openStore, restoreTopUps } from './topUpByStore'

vi.mock('@/common/api/wallet')
vi.mock('@/platform/dialogs', () => ({ showLoading: vi.fn(), showModal: vi.fn() }))
vi.mock('@/platform/inAppPurchase', () => ({
  openPhoneStore: vi.fn(),
  phoneStore: { queryProducts: vi.fn(), buy: vi.fn(), openTransactions: vi.fn(), finish: vi.fn() },
}))

/**
 * One common type for the three mocks lets a test pick a step by its name and wrap it.
 */
const steps = { buy: phoneStore.buy, credit: apiWalletSetOrderStatus, finish: phoneStore.finish } as unknown as Record<
  'buy' | 'credit' | 'finish',
  Mock<(sent: Record<'userName' | 'order_no' | 'transactionIdentifier', string>) => Promise<unknown>>
>

let open: StoreTransaction[]
/** The orders that the server has credited. */
let credited: string[]
/**
 * The number of loading masks that are still showing. It must be back at 0 after each test.
 */
let masks: number

const transaction = (userName: string, state: StoreTransaction['state'] = 'paid'): StoreTransaction => ({
  userName,
  state,
  transactionIdentifier: `of ${userName}`,
})
const said = () => vi.mocked(showModal).mock.calls.map(([{ title, content }]) => `${title}: ${content}`)

beforeEach(() => {
  // This also drops the implementations, so all of them have to be set again below.
  vi.resetAllMocks()
  open = []
  credited = []
  masks = 0
  vi.mocked(showLoading).mockImplementation(() => {
    masks++
    return () => masks--
  })
  steps.buy.mockImplementation(async ({ userName }) => {
    open.push(transaction(userName))
    return transaction(userName)
  })
  vi.mocked(apiWalletGetOrderIsDone).mockImplementation(async ({ order_no }) => order_no !== 'not mine')
  // Crediting an order twice leaves one entry, so a restore may repeat a credit whose answer was
  // lost.
  steps.credit.mockImplementation(async ({ order_no }) => {
    if (!credited.includes(order_no)) credited.push(order_no)
  })
  // The copy matters: finishing removes entries from `open` while the restore still loops over the
  // answer, and a shared array would make it skip transactions.
  vi.mocked(phoneStore.openTransactions).mockImplementation(async () => ({ transactions: [...open] }))
  steps.finish.mockImplementation(async ({ transactionIdentifier }) => {
    const finished = open.find((each) => each.transactionIdentifier === transactionIdentifier)!
    // Guards the order of the steps: a paid transaction that is finished before its credit could
    // no longer be restored. One that is over needs no credit.
    if (finished.state === 'paid' && !credited.includes(finished.userName)) throw new Error('finished too early')
    open.splice(open.indexOf(finished), 1)
  })
})

it.each([
  ['no step', 'buy', undefined, true],
  ['the answer of the store', 'buy', 'after', false],
  ['the request to the server', 'credit', 'before', false],
  ['the answer of the server', 'credit', 'after', true],
  ['the last step', 'finish', 'before', true],
] as const)('credits a paid top-up, and only then finishes it, when %s fails', async (_, step, moment, isCredited) => {
  // With "after", the step does its work and then fails, like a lost answer; with "before", it
  // does nothing. If the credit fails "before", `credited` is empty and one transaction stays
  // open, which the restore then credits and finishes.
  const work = steps[step].getMockImplementation()!
  if (moment) {
    steps[step].mockImplementationOnce(async (sent) => {
      if (moment === 'after') await work(sent)
      throw new Error('broken off')
    })
  }
  await buyTopUp('package', 'N1')
  expect([credited, open.length]).toEqual([isCredited ? ['N1'] : [], moment ? 1 : 0])
  expect(said()).toEqual(moment ? ['pay: 支付失败'] : [])

  expect(await restoreTopUps()).toBe(!!moment)
  expect([credited, open, masks]).toEqual([['N1'], [], 0])
})

it('restores every payment, even if the one before has failed', async () => {
  open = [transaction('waits', 'pending'), transaction('cancelled', 'over'), transaction('not mine')]
  open.push(transaction('N1'), transaction('N2'), transaction('N3'))
  // The rejections are used up in order: N1 fails with "offline", N2 with "refused", and N3 goes
  // through. "not mine" uses none, because the server's check stops it before the credit.
  steps.credit.mockRejectedValueOnce(new Error('offline')).mockRejectedValueOnce(new Error('refused'))

  expect(await restoreTopUps()).toBe(true)
  // The pending transaction is left alone, and the one that is over is finished. Of the two
  // failures, the user reads only the first.
  expect(open.map(({ userName }) => userName)).toEqual(['waits', 'not mine', 'N1', 'N2'])
  expect([credited, said(), masks]).toEqual([['N3'], ['restore: offline'], 0])
})

it.each([
  ['opens', undefined, { isOpen: true, canSell: true }],
  ['has no products', phoneStore.queryProducts, { isOpen: true, canSell: false }],
  ['stays closed', openPhoneStore, { isOpen: false, canSell: false }],
])('a store that %s', async (_, broken, state) => {
  if (broken) vi.mocked(broken as typeof openPhoneStore).mockRejectedValue(new Error('no'))
  expect(await openStore(['package'])).toEqual(state)
  expect([said(), masks]).toEqual([broken ? ['init: no'] : [], 0])
})
