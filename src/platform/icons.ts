import { unseen } from './errors'

/** Loads the icon font early, while there is a network. After a failure, the browser doesn't load it again. */
export function fetchIcons() {
  unseen(document.fonts.load('1em vant-icon'))
}
