import type { AcceptedPlugin } from 'postcss'

/** Vant's styles are for a page that is 375px wide. Our pages are 7.5rem wide, so this converts its pixels to rem. */
export const vantUnits: AcceptedPlugin = {
  postcssPlugin: 'vant-units',
  Declaration(declaration) {
    const { source, value } = declaration
    if (!source?.input.file?.includes('/node_modules/vant/') || value.includes('url(')) return
    declaration.value = value.replace(/(-?[\d.]+)px/g, (_, px) => `${Number(px) / 50}rem`)
  },
}

const kebab = (name: string) => name.replace(/\B[A-Z]/g, '-$&').toLowerCase()

/** Imports a Vant component and its style where a template uses the tag, such as `<van-button>`. */
export function vantTags(tag: string) {
  if (!tag.startsWith('Van')) return
  const name = tag.slice(3)
  return { name, from: `vant/es/${kebab(name)}`, sideEffects: `vant/es/${kebab(name)}/style/index` }
}
