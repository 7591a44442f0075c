import { hmac } from '@noble/hashes/hmac.js'
import { sha1 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { ShownError } from '@/platform/errors'
import { localFile, releaseFile } from '@/platform/files'
import { sendForm } from '@/platform/http'
import { settings } from '@/settings'

// `crypto.subtle` is missing on a page that was loaded over http.
const digest = (text: string) => bytesToHex(sha1(utf8ToBytes(text)))
const sign = (key: string, text: string) => bytesToHex(hmac(sha1, utf8ToBytes(key), utf8ToBytes(text)))

const toUnixSeconds = (date: Date) => Math.floor(date.getTime() / 1000)

/** The form fields that allow this app to upload a file to the object storage during the next seven days. */
function signedPolicy({ uploadAccessId, uploadBucket, uploadSecretKey }: typeof settings) {
  // The storage refuses a signature that begins in its future, and the phone's clock may be ahead.
  const start = new Date()
  start.setDate(start.getDate() - 1)
  const end = new Date()
  end.setDate(end.getDate() + 7)
  const keyTime = `${toUnixSeconds(start)};${toUnixSeconds(end)}`
  const policy = JSON.stringify({
    expiration: end.toISOString(),
    conditions: [
      { 'q-sign-algorithm': 'sha1' },
      { 'q-ak': uploadAccessId },
      { 'q-sign-time': keyTime },
      { bucket: uploadBucket },
    ],
  })
  return {
    'q-key-time': keyTime,
    policy: btoa(String.fromCharCode(...utf8ToBytes(policy))),
    'q-signature': sign(sign(uploadSecretKey, keyTime), digest(policy)),
    'q-sign-algorithm': 'sha1',
    'q-ak': uploadAccessId,
  }
}

/** Uploads a picked file to the tenant's bucket under its own name, and returns its address. The local file is released. */
export async function uploadToBucket(path: string): Promise<string> {
  const key = path.slice(path.lastIndexOf('/') + 1)
  const file = localFile(path)
  releaseFile(path)
  // The file must come last, because the storage ignores the fields after it.
  const form = { ...signedPolicy(settings), key, file }
  const status = await sendForm(settings.bucketAddress, form).catch(() => undefined)
  if (status !== 204) throw new ShownError('上传失败')
  return `${settings.bucketAddress}/${key}`
}
