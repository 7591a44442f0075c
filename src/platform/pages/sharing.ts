import { loadCode } from '../loadCode'
import { masked } from '../masked'
import { isOnTop, tell, type OpenPage } from './stack'

/** Opens the page's share menu, which `PageFrame` draws. Does nothing if the page has no card. */
export async function openShareMenu(page: OpenPage) {
  // The card may have to wait for the user's record. If that fails, `tell` has already reported it.
  const card = await masked(Promise.resolve(tell(page, 'share'))).catch(() => undefined)
  if (!card || !isOnTop(page)) return
  // `PageFrame` draws the menu. If its code is missing, only this call tells the user.
  await loadCode('分享菜单', () => import('./ShareMenu.vue'))
  page.shareCard = card
}

export function closeShareMenu(page: OpenPage) {
  page.shareCard = undefined
}
