import type { AcceptedPlugin } from 'postcss'

/** Vant is drawn for a page 375px wide, ours is 7.5rem wide: its pixels become the page's own unit. */
export const vantUnits: AcceptedPlugin = {
  postcssPlugin: 'vant-units',
  Declaration(declaration) {
    const { source, value } = declaration
    if (!source?.input.file?.includes('/node_modules/vant/') || value.includes('url(')) return
    declaration.value = value.replace(/(-?[\d.]+)px/g, (_, px) => `${Number(px) / 50}rem`)
  },
}

const kebab = (name: string) => name.replace(/\B[A-Z]/g, '-$&').toLowerCase()

/** `<van-button>` with its style, without anybody importing either. */
export function vantTags(tag: string) {
  if (!tag.startsWith('Van')) return
  const name = tag.slice(3)
  return { name, from: `vant/es/${kebab(name)}`, sideEffects: `vant/es/${kebab(name)}/style/index` }
}
