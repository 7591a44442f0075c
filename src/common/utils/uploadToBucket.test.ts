import { createHash, createHmac } from 'node:crypto'
import { afterEach, expect, it, vi } from 'vitest'
import { localFile } from '@/platform/files'
import { settings } from '@/settings'
import { uploadToBucket } from './uploadToBucket'

vi.mock('@/platform/files', () => ({ localFile: vi.fn(() => new Blob(['picture'])), releaseFile: () => {} }))
Object.assign(settings, {
  bucketAddress: 'https://bucket',
  uploadBucket: 'b',
  uploadAccessId: 'ak',
  uploadSecretKey: 'k',
})

const fetched = vi.fn()
vi.stubGlobal('fetch', fetched)
afterEach(() => vi.useRealTimers())

it('uploads a file under its name, with a valid signature', async () => {
  vi.useFakeTimers({ now: new Date('2025-03-05T01:02:03.456Z') })
  fetched.mockResolvedValue(new Response(null, { status: 204 }))
  await expect(uploadToBucket('/picked/folder/a1.jpg')).resolves.toBe('https://bucket/a1.jpg')

  const form: FormData = fetched.mock.calls[0]![1].body
  const policy = atob(form.get('policy') as string)
  const time = '1741050123;1741741323'
  expect(JSON.parse(policy)).toEqual({
    expiration: '2025-03-12T01:02:03.456Z',
    conditions: [{ 'q-sign-algorithm': 'sha1' }, { 'q-ak': 'ak' }, { 'q-sign-time': time }, { bucket: 'b' }],
  })
  const signKey = createHmac('sha1', 'k').update(time).digest('hex')
  const digest = createHash('sha1').update(policy).digest('hex')
  expect(form.get('q-signature')).toBe(createHmac('sha1', signKey).update(digest).digest('hex'))
  expect([...form.keys()].pop()).toBe('file')
})

it.each([
  ['another status', () => Promise.resolve(new Response(null, { status: 200 }))],
  ['no answer', () => Promise.reject(new TypeError())],
])('fails after %s', async (_, answer) => {
  fetched.mockImplementation(answer)
  await expect(uploadToBucket('/picked/a1.jpg')).rejects.toThrow('上传失败')
})

it('gives a large file more time than a small one', async () => {
  vi.useFakeTimers()
  fetched.mockReturnValue(new Promise(() => {}))
  const ended = vi.fn()
  vi.mocked(localFile).mockReturnValue(new Blob([new Uint8Array(1_000_000)]))
  void uploadToBucket('/picked/a1.mp4').catch(ended)
  await vi.advanceTimersByTimeAsync(99_000)
  expect(ended).not.toBeCalled()
  await vi.advanceTimersByTimeAsync(2000)
  expect(ended).toBeCalled()
})
