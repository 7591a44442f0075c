import { tell, type OpenPage } from './stack'

/** The page's frame draws the menu. A page without a card has none. */
export function openShareMenu(page: OpenPage) {
  page.shareCard = tell(page, 'share')
}

export function closeShareMenu(page: OpenPage) {
  page.shareCard = undefined
}
