import { settings } from '@/settings'

/** The background for coupons and memberships in the points mall, which have no picture. */
export const pointsGround = (kind: 'coupon' | 'member') => ({
  backgroundImage: `url(${settings.assetServer}frontweb/common/points/${kind}_bgc.png)`,
})
