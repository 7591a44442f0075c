import { settings } from '@/settings'

/** The address of a picture or an icon of the Q&A centre. */
export const pictureOf = (name: string) => `${settings.assetServer}frontweb/common/wenda/${name}.png`

const tint = 'linear-gradient(rgba(var(--main), 0.2), rgba(var(--main), 0.2))'

/**
 * A background of a half-transparent picture over the tenant's colour. With `isPale`, over a light tint of it, for dark texts.
 */
export const pictureGround = (name: string, isPale = false) =>
  `url(${pictureOf(name)}) top/cover, ${isPale ? tint : 'none'} ${isPale ? '#fff' : 'rgb(var(--main))'}`
