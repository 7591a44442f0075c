import { CapacitorHttp } from '@capacitor/core'
import { expect, it, vi } from 'vitest'
import { sendJson } from './http'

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
