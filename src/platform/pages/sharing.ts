import { masked } from '../masked'
import { isOnTop, tell, type OpenPage } from './stack'

/** The page's frame draws the menu. A page without a card has none. */
export async function openShareMenu(page: OpenPage) {
  // the card may wait for the record of the user who shares. `tell` has reported its failure
  const card = await masked(Promise.resolve(tell(page, 'share'))).catch(() => undefined)
  if (isOnTop(page)) page.shareCard = card
}

export function closeShareMenu(page: OpenPage) {
  page.shareCard = undefined
}
