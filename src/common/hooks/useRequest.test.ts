import { expect, it, vi } from 'vitest'
import { effectScope } from 'vue'
import { Refusal, RequestError } from '@/common/api/request'
import { useRequest } from './useRequest'

it('keeps the answer to the latest call, and none after its page has gone', async () => {
  const answers: Record<string, (text: string) => void> = {}
  const endpoint = ({ tab }: { tab: string }) => new Promise<string>((resolve) => (answers[tab] = resolve))
  const scope = effectScope()
  const { data, run } = scope.run(() => useRequest(endpoint, { auto: false }))!
  const calls = ['old', 'new'].map((tab) => run({ tab }))
  answers.new!('new')
  answers.old!('old')
  await Promise.all(calls)
  expect(data.value).toBe('new')

  const late = run({ tab: 'late' })
  scope.stop()
  answers.late!('late')
  await late
  expect(data.value).toBe('new')
})

it('hands a failure over, but no refusal: the user knows of it', async () => {
  const failures = [new Refusal(), new RequestError('库存不足')]
  const errorCallBack = vi.fn()
  const endpoint = () => Promise.reject(failures.shift())
  const { run } = effectScope().run(() => useRequest(endpoint, { auto: false, errorCallBack }))!
  await run()
  expect(errorCallBack).not.toHaveBeenCalled()
  await run()
  expect(errorCallBack).toHaveBeenCalledOnce()
})
