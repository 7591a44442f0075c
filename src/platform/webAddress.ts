/** Any other scheme could run a script or read the phone's own files, and an empty address is the app itself. */
export function webAddress(address?: string) {
  try {
    const url = address?.trim() ? new URL(address, location.href) : undefined
    return url && /^https?:$/.test(url.protocol) ? url : undefined
  } catch {
    return undefined
  }
}
