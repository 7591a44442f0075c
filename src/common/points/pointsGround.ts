import { settings } from '@/settings'

/** What a coupon or a membership of the points mall stands on, as neither has a picture. */
export const pointsGround = (kind: 'coupon' | 'member') => ({
  backgroundImage: `url(${settings.assetServer}frontweb/common/points/${kind}_bgc.png)`,
})
