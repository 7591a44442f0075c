/** Says on the phone's lock screen which sound is playing, or nothing any more. Old web views can't. */
export function showOnLockScreen(sound?: { title?: string; cover?: string }) {
  if (!('mediaSession' in navigator)) return
  const { title, cover } = sound ?? {}
  navigator.mediaSession.metadata = sound ? new MediaMetadata({ title, artwork: cover ? [{ src: cover }] : [] }) : null
}
