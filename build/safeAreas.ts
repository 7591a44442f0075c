import type { AcceptedPlugin } from 'postcss'

/**
 * Before version 69, Chrome drops each declaration with an `env()`, so this puts a copy without it in front. The copy has
 * the fallback that the `env()` names, or 0px. Inline styles don't come through here.
 */
export const safeAreas: AcceptedPlugin = {
  postcssPlugin: 'safe-areas',
  OnceExit(root) {
    root.walkDecls((declaration) => {
      const value = declaration.value.replace(/env\([^,()]*(?:,([^()]*))?\)/g, (_, fallback = '0px') => fallback.trim())
      if (value !== declaration.value) declaration.cloneBefore({ value })
    })
  },
}
