import { settings } from '@/settings'

/** The background at the top of the booking pages. */
export const headGround = `rgb(var(--main)) url(${settings.assetServer}frontweb/common/yueke/index_top_bgc.png) top/cover`
