import { CapacitorHttp } from '@capacitor/core'
import { expect, it, vi } from 'vitest'
import { reactive } from 'vue'
import { sendJson, TransportError } from './http'

vi.mock('@capacitor/core', () => ({
  Capacitor: { isNativePlatform: () => true },
  CapacitorHttp: { request: vi.fn() },
}))

it.each([
  ['declared as JSON', { status: 200 }, { status: 200 }],
  ['declared as text', '{"status":200}', { status: 200 }],
  ['that is a web page', '<html>', '<html>'],
])('reads a body %s from the bridge', async (_, handed, data) => {
  vi.mocked(CapacitorHttp.request).mockResolvedValue({ status: 200, data: handed, headers: {}, url: '' })
  await expect(sendJson('/', {})).resolves.toEqual({ statusCode: 200, data })
})

it('sends the bridge only what it can copy', async () => {
  vi.mocked(CapacitorHttp.request).mockImplementation(async ({ data }) => {
    return { status: 200, data: structuredClone(data), headers: {}, url: '' }
  })
  const { data } = await sendJson('/', { types: reactive([1, 2]) })
  expect(data).toEqual({ types: [1, 2] })
})

it('gives up on a bridge that never answers', async () => {
  vi.useFakeTimers()
  vi.mocked(CapacitorHttp.request).mockReturnValue(new Promise(() => {}))
  const end = sendJson('/', {}).catch((error: unknown) => error)
  await vi.runAllTimersAsync()
  vi.useRealTimers()
  expect(await end).toBeInstanceOf(TransportError)
})
