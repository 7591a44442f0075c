import { hmac } from '@noble/hashes/hmac.js'
import { sha1 } from '@noble/hashes/legacy.js'
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js'
import { ShownError } from '@/platform/errors'
import { localFile, releaseFile } from '@/platform/files'
import { sendForm } from '@/platform/http'
import { settings } from '@/settings'

// the web's own digests are missing on a plain http page
const digest = (text: string) => bytesToHex(sha1(utf8ToBytes(text)))
const sign = (key: string, text: string) => bytesToHex(hmac(sha1, utf8ToBytes(key), utf8ToBytes(text)))

const toUnixSeconds = (date: Date) => Math.floor(date.getTime() / 1000)

/** The fields that prove to the object storage that this app may store a file, for seven days. */
function signedPolicy({ uploadAccessId, uploadBucket, uploadSecretKey }: typeof settings) {
  if (!uploadSecretKey) throw new ShownError('无法上传：未设置上传密钥')
  const start = new Date()
  const end = new Date(start)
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

/** Stores a picked file in the tenant's bucket, under its own name, and gives its address. The file is used up. */
export async function uploadToBucket(path: string): Promise<string> {
  const key = path.slice(path.lastIndexOf('/') + 1)
  const file = localFile(path)
  releaseFile(path)
  // storage services read no field that follows the file
  const form = { ...signedPolicy(settings), key, file }
  const status = await sendForm(settings.bucketAddress, form).catch(() => undefined)
  if (status !== 204) throw new ShownError('上传失败')
  return `${settings.bucketAddress}/${key}`
}
