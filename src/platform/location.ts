import { Capacitor } from '@capacitor/core'

/** Asks the user whether the app may know where he is, unless he has decided before. */
export async function requestLocationAccess(): Promise<boolean> {
  if (!Capacitor.isNativePlatform()) return requestInBrowser()
  const { Geolocation } = await import('@capacitor/geolocation')
  try {
    const { location, coarseLocation } = await Geolocation.requestPermissions()
    return location === 'granted' || coarseLocation === 'granted'
  } catch {
    // the phone's location service is switched off for all apps
    return false
  }
}

/** A browser asks its user when it is asked for the place. Nobody waits for that: being late is a yes. */
function requestInBrowser() {
  return new Promise<boolean>((resolve) =>
    navigator.geolocation.getCurrentPosition(
      () => resolve(true),
      ({ code, PERMISSION_DENIED }) => resolve(code !== PERMISSION_DENIED),
      { timeout: 1 },
    ),
  )
}
