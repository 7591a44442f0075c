import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { useSmsCode } from './useSmsCode'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const control = (send: () => Promise<unknown>) => effectScope().run(() => useSmsCode(send))!

it('sends one code for two taps and counts one minute down, also while the phone pauses its timers', async () => {
  const send = vi.fn(async () => {})
  const { label, sendCode } = control(send)
  await Promise.all([sendCode(), sendCode()])
  expect(label.value).toBe('60秒后重试')
  await vi.advanceTimersByTimeAsync(1000)
  expect(label.value).toBe('59秒后重试')

  vi.setSystemTime(Date.now() + 49_000)
  await vi.advanceTimersByTimeAsync(1000)
  expect(label.value).toBe('9秒后重试')
  await sendCode()
  expect(send).toHaveBeenCalledTimes(1)
  await vi.advanceTimersByTimeAsync(9000)
  expect(label.value).toBe('获取验证码')
})

it('can send again at once after a failure', async () => {
  const send = vi.fn().mockRejectedValueOnce(new Error('refused'))
  const { label, sendCode } = control(send)
  await expect(sendCode()).rejects.toThrow('refused')
  expect(label.value).toBe('获取验证码')
  await sendCode()
  expect(label.value).toBe('60秒后重试')
})
