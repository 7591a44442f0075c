/** Shows on the lock screen which sound is playing, or nothing without a `sound`. Old web views can't do this. */
export function showOnLockScreen(sound?: { title?: string; cover?: string }) {
  if (!('mediaSession' in navigator)) return
  const { title, cover } = sound ?? {}
  navigator.mediaSession.metadata = sound ? new MediaMetadata({ title, artwork: cover ? [{ src: cover }] : [] }) : null
}
