import type { LinkRecord } from '../../src/common/api/indexFamily'

/** Fills the screen while the app starts. */
export const opening: LinkRecord = {
  id: 1,
  img: '/assets-server/advert/opening.png',
  pageInfo: { path_url: '/pages/userPackage/MyAboutPage/MyAboutPage' },
}

const popup = (id: number, path_url: string, page_param = 0): LinkRecord => ({
  id,
  img: `/assets-server/advert/popup-${id}.png`,
  pageInfo: { path_url },
  page_param,
})

const coupons = popup(1, '/pages/shopPackage/couponCenterPage/couponCenterPage')
const bank = popup(2, '/pages/mainPackage/StudyCenterPage/StudyCenterPage', 501)
const membership = popup(3, '/pages/mainPackage/UserCenterPage/UserCenterPage')

/** What pops up on the home tab (1) and after a payment (5). */
export const popups: Record<number, LinkRecord[]> = { 1: [coupons, bank, membership], 5: [membership] }
