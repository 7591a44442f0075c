// @vitest-environment happy-dom
import { beforeAll, expect, it, vi } from 'vitest'
import { nextTick } from 'vue'
import { fetchDialogs, showLoading, showModal, showToast } from './dialogs'
import { SilentStop } from './errors'

beforeAll(fetchDialogs)

const isMasked = () => document.body.classList.contains('van-toast--unclickable')
const masked = (wanted: boolean) => vi.waitFor(() => expect(isMasked()).toBe(wanted))
const asked = (question: string) =>
  vi.waitFor(() => expect(document.querySelector('.van-dialog__message')?.textContent).toBe(question))
const press = (choice: 'confirm' | 'cancel') => document.querySelector<HTMLElement>(`.van-dialog__${choice}`)!.click()

it('shows one modal after the other, and only one if two have the same text', async () => {
  const answers = ['一', '一', '二'].map((content) => showModal({ content, cancel: true }))
  await asked('一')
  press('confirm')
  await asked('二')
  press('cancel')
  const outcomes = await Promise.all(answers.map((answer) => answer.catch((error: unknown) => error)))
  expect(outcomes).toEqual([true, expect.any(SilentStop), false])
})

it('shows the loading mask until the last caller ends it, but hides it while a modal is open', async () => {
  const [endFirst, endLast] = [showLoading('加载中...'), showLoading('上传中')]
  await masked(true)
  endFirst!()
  endFirst!()
  await nextTick()
  expect(isMasked()).toBe(true)

  void showModal({ content: '三' })
  await asked('三')
  await masked(false)
  press('confirm')
  await masked(true)
  endLast!()
  await masked(false)
})

it('shows a special message on the mask, even if a later caller shows the default message', async () => {
  const reads = (text: string) =>
    vi.waitFor(() => expect([...document.querySelectorAll('.van-toast__text')].pop()?.textContent).toBe(text))
  const endLoading = showLoading('加载中...')
  const endPaying = showLoading('支付中')
  await reads('支付中')
  // A request during the payment also shows the mask.
  const endCall = showLoading('加载中...')
  await reads('支付中')
  endPaying()
  await reads('加载中...')
  endCall()
  endLoading()
})

it('hides the mask while a toast is open, but still blocks touches', async () => {
  const spinner = () => [...document.querySelectorAll('.van-toast--loading')].pop()!
  const end = showLoading('交易进行中')
  await masked(true)
  vi.useFakeTimers()
  showToast('支付成功')
  await vi.advanceTimersByTimeAsync(1000)
  expect([spinner().matches('.invisible'), isMasked()]).toEqual([true, true])
  await vi.advanceTimersByTimeAsync(1500)
  expect([spinner().matches('.invisible'), isMasked()]).toEqual([false, true])
  vi.useRealTimers()
  end()
})
