import { loadPicture } from './loadPicture'

/** How many milliseconds pass before each new try. Together, they outlast a train's tunnel. */
const pauses = [2000, 5000, 15_000, 30_000, 60_000]

/** Shows pictures that have failed to load as soon as the network is back. The browser doesn't try them again. */
export function restoreLostPictures() {
  const onError = ({ target }: Event) => target instanceof HTMLImageElement && void restore(target)
  addEventListener('error', onError, true)
}

async function restore(picture: HTMLImageElement) {
  const address = picture.getAttribute('src')
  if (!address) return
  for (const pause of pauses) {
    await new Promise((resolve) => setTimeout(resolve, pause))
    if (!picture.isConnected || picture.getAttribute('src') !== address) return
    const isBack = await loadPicture(address).catch(() => false)
    if (!isBack) continue
    // Meanwhile, the app may have given the picture another address.
    if (picture.getAttribute('src') !== address) return
    // WebKit doesn't load a failed address again, unless the picture had no address in between.
    picture.removeAttribute('src')
    picture.setAttribute('src', address)
    return
  }
}
