import { Capacitor } from '@capacitor/core'
import { tell, type OpenPage } from './stack'

// a packaged app's own address means nothing elsewhere
export const isShared = (page: OpenPage) => !Capacitor.isNativePlatform() && page.canShare && !page.shareHidden

/** The page's frame draws the menu. A page that isn't shared has none. */
export function openShareMenu(page: OpenPage) {
  if (isShared(page)) page.shareCard = tell(page, 'share')
}

export function closeShareMenu(page: OpenPage) {
  page.shareCard = undefined
}
