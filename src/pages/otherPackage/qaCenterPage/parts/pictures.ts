import { settings } from '@/settings'

/** The centre's own pictures and signs. */
export const pictureOf = (name: string) => `${settings.assetServer}frontweb/common/wenda/${name}.png`

const tint = 'linear-gradient(rgba(var(--main), 0.2), rgba(var(--main), 0.2))'

/** The tenant's colour, or for dark texts a tint of it, below a picture that lets it through. */
export const pictureGround = (name: string, isPale = false) =>
  `url(${pictureOf(name)}) top/cover, ${isPale ? tint : 'none'} ${isPale ? '#fff' : 'rgb(var(--main))'}`
