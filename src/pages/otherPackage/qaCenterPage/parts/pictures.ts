import { settings } from '@/settings'

/** The centre's own pictures and signs. */
export const pictureOf = (name: string) => `${settings.assetServer}frontweb/common/wenda/${name}.png`

/** A picture that the tenant's colour shows through, where it lets it. */
export const pictureGround = (name: string) => `rgb(var(--main)) url(${pictureOf(name)}) top/cover`
