import { Capacitor } from '@capacitor/core'

/** Asks the user whether the app may use their location. A user who has already decided isn't asked again. */
export async function requestLocationAccess(): Promise<boolean> {
  if (!Capacitor.isNativePlatform()) return requestInBrowser()
  const { Geolocation } = await import('@capacitor/geolocation')
  try {
    const { location, coarseLocation } = await Geolocation.requestPermissions()
    return location === 'granted' || coarseLocation === 'granted'
  } catch {
    // The location service is switched off for the whole phone.
    return false
  }
}

/** A browser asks the user when the app requests the position. The position isn't needed, so a timeout is a yes. */
function requestInBrowser() {
  return new Promise<boolean>((resolve) =>
    navigator.geolocation.getCurrentPosition(
      () => resolve(true),
      ({ code, PERMISSION_DENIED }) => resolve(code !== PERMISSION_DENIED),
      { timeout: 1 },
    ),
  )
}
