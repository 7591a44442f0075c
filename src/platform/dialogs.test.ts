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

it('asks one question after the other, and none twice at once', async () => {
  const answers = ['一', '一', '二'].map((content) => showModal({ content, cancel: true }))
  await asked('一')
  press('confirm')
  await asked('二')
  press('cancel')
  const ends = await Promise.all(answers.map((answer) => answer.catch((error: unknown) => error)))
  expect(ends).toEqual([true, expect.any(SilentStop), false])
})

it('masks the screen until the last owner ends, but never a question', async () => {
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

it('lets the mask read as its newest owner says that has words of its own', async () => {
  const reads = (text: string) =>
    vi.waitFor(() => expect([...document.querySelectorAll('.van-toast__text')].pop()?.textContent).toBe(text))
  const endLoading = showLoading('加载中...')
  const endPaying = showLoading('支付中')
  await reads('支付中')
  // its order is being sent
  const endCall = showLoading('加载中...')
  await reads('支付中')
  endPaying()
  await reads('加载中...')
  endCall()
  endLoading()
})

it('shows a toast in the place of the mask, which blocks all the while and comes back after it', async () => {
  const sign = () => [...document.querySelectorAll('.van-toast--loading')].pop()!
  const end = showLoading('交易进行中')
  await masked(true)
  vi.useFakeTimers()
  showToast('支付成功')
  await vi.advanceTimersByTimeAsync(1000)
  expect([sign().matches('.invisible'), isMasked()]).toEqual([true, true])
  await vi.advanceTimersByTimeAsync(1500)
  expect([sign().matches('.invisible'), isMasked()]).toEqual([false, true])
  vi.useRealTimers()
  end()
})
