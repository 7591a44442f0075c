/**
 * Returns the address only if it is http or https. Other addresses could run a script or read files on the phone, and
 * an empty one is the app itself.
 */
export function webAddress(address?: string) {
  try {
    const url = address?.trim() ? new URL(address, location.href) : undefined
    return url && /^https?:$/.test(url.protocol) ? url : undefined
  } catch {
    return undefined
  }
}
