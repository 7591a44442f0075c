import { settings } from '@/settings'

/** What lies behind the heads of the booking pages. */
export const headGround = `rgb(var(--main)) url(${settings.assetServer}frontweb/common/yueke/index_top_bgc.png) top/cover`
