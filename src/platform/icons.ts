import { unseen } from './errors'

/** Fetches the icons before one is drawn, when the network may have gone: a font that failed isn't asked for again. */
export function fetchIcons() {
  unseen(document.fonts.load('1em vant-icon'))
}
