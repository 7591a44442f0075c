// @vitest-environment happy-dom
import { createPinia } from 'pinia'
import { expect, it, vi } from 'vitest'
import { createApp, h, ref } from 'vue'
import { apiIndexGetAppPayMethod } from '@/common/api/indexFamily'
import { RequestError, SignedOut, SignInNeeded, Unanswered } from '@/common/api/request'
import { apiWalletMyWallet } from '@/common/api/wallet'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { showModal } from '@/platform/dialogs'
import { navigateTo } from '@/platform/pages'
import { pageKey } from '@/platform/pages/hooks'
import type { OpenPage } from '@/platform/pages/stack'
import PaymentPopup from './PaymentPopup.vue'

vi.mock('@/platform/dialogs')
vi.mock('@/platform/pages', async (load) => ({ ...(await load<object>()), navigateTo: vi.fn() }))
vi.mock('@/common/api/indexFamily')
vi.mock('@/common/api/wallet')

const flushPromises = () => new Promise((resolve) => setTimeout(resolve))

async function open(osName: string, isVisitor = false) {
  const visible = ref(true)
  const price = ref('0.00')
  const onConfirm = vi.fn()
  const onError = vi.fn()
  const page = { hooks: {} } as OpenPage
  const element = document.createElement('div')
  const app = createApp(() =>
    h(PaymentPopup, {
      visible: visible.value,
      price: price.value,
      onConfirm,
      'onUpdate:visible': (now: boolean) => (visible.value = now),
    }),
  )
  app.use(createPinia()).provide(pageKey, page)
  app.config.errorHandler = onError
  globalStore().osName = osName
  if (!isVisitor) userStore().token = 'T1'
  app.mount(element)
  await flushPromises()

  async function tap(name: string) {
    const button = [...element.querySelectorAll('button')].find(({ textContent }) => textContent!.includes(name))
    button!.click()
    await flushPromises()
  }
  return { visible, price, onConfirm, onError, page, tap, pay: () => tap('立即支付') }
}

it('keeps the balance chosen when the other methods load late', async () => {
  let answer: (allowed: { wx: number; ali: number }) => void
  vi.mocked(apiIndexGetAppPayMethod).mockReturnValue(new Promise((resolve) => (answer = resolve)))
  vi.mocked(apiWalletMyWallet).mockResolvedValue({ user_money: '50.00' })
  const { onConfirm, tap, pay } = await open('android')
  await tap('余额支付')
  answer!({ wx: 1, ali: 1 })
  await flushPromises()
  await pay()
  expect(onConfirm.mock.calls).toEqual([['yue']])
})

it('asks the user to top up an empty balance, unless the price is 0, and pays only once', async () => {
  vi.mocked(apiIndexGetAppPayMethod).mockResolvedValue({ wx: 1, ali: 1 })
  vi.mocked(apiWalletMyWallet).mockResolvedValue({ user_money: '0.00' })
  vi.mocked(showModal).mockResolvedValue(true)
  const { visible, price, onConfirm, page, pay } = await open('ios')
  await pay()
  expect(onConfirm.mock.calls).toEqual([['yue']])

  onConfirm.mockClear()
  price.value = '20.00'
  visible.value = true
  await flushPromises()
  await pay()
  expect(navigateTo).toHaveBeenCalledWith('/pages/userPackage/MyWallet/MyWallet')
  expect(onConfirm).not.toHaveBeenCalled()
  expect(visible.value).toBe(true)

  vi.mocked(apiWalletMyWallet).mockResolvedValue({ user_money: '50.00' })
  for (const show of page.hooks.show!) show('return')
  await flushPromises()
  await pay()
  await pay()
  expect(onConfirm.mock.calls).toEqual([['yue']])
  expect(visible.value).toBe(false)
})

it.each([
  ['a refusal', '50.00', new RequestError('余额不足'), true],
  ['a refusal of an order that the balance could pay', '128.00', new RequestError('已售完'), false],
  ['a lost answer', '50.00', new Unanswered('请查看'), false],
])(
  'after %s, with a balance of %s for a price of 128: %o; the wallet is offered: %s',
  async (_, money, failure, isOffered) => {
    vi.mocked(apiIndexGetAppPayMethod).mockResolvedValue({ wx: 0, ali: 0 })
    vi.mocked(apiWalletMyWallet).mockResolvedValue({ user_money: money })
    vi.mocked(showModal).mockReset().mockResolvedValue(false)
    const { price, onConfirm, onError, pay } = await open('ios')
    price.value = '128.00'
    onConfirm.mockRejectedValue(failure)
    await flushPromises()
    await pay()
    expect(onConfirm.mock.calls).toEqual([['yue']])
    // The user reads one message: either the offer or the error.
    expect(vi.mocked(showModal).mock.calls).toMatchObject(isOffered ? [[{ title: '余额不足' }]] : [])
    expect(onError.mock.calls.map(([error]) => error)).toEqual(isOffered ? [] : [failure])
  },
)

it('tells a visitor on an iPhone why the order is refused, and says nothing of a wallet', async () => {
  vi.mocked(apiIndexGetAppPayMethod).mockResolvedValue({ wx: 0, ali: 0 })
  const refusal = new SignedOut('登录异常')
  vi.mocked(apiWalletMyWallet).mockRejectedValue(refusal)
  vi.mocked(showModal).mockReset()
  const { price, onConfirm, onError, pay } = await open('ios', true)
  price.value = '6.00'
  onConfirm.mockRejectedValue(refusal)
  await flushPromises()
  await pay()
  expect(onError.mock.calls.map(([error]) => error)).toEqual([refusal])
  expect(showModal).not.toHaveBeenCalled()
})

it('says nothing of the balance if the sign-in has ended, because the sign-in page opens', async () => {
  vi.mocked(apiWalletMyWallet).mockResolvedValue({ user_money: '0.00' })
  vi.mocked(showModal).mockReset()
  const { price, onError, pay } = await open('ios')
  price.value = '6.00'
  await flushPromises()
  vi.mocked(apiWalletMyWallet).mockImplementation(async () => {
    userStore().isExpired = true
    throw new SignInNeeded()
  })
  await pay()
  expect(onError).not.toHaveBeenCalled()
  expect(showModal).not.toHaveBeenCalled()
})
