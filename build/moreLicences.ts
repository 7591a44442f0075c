import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/**
 * Vite lists the licences of the packages in the app's scripts. This plugin adds the licences that Vite doesn't find: the legacy
 * plugin builds the polyfills for old browsers separately, and Tailwind is only in the styles.
 */
export const moreLicences: Plugin = {
  name: 'more-licences',
  apply: 'build',
  generateBundle: {
    order: 'post',
    handler(_, files) {
      const list = files['licences.md']
      if (list?.type !== 'asset') return this.error('licences.md is missing')
      for (const name of ['core-js', 'systemjs', 'tailwindcss']) {
        list.source += `\n## ${name}\n\n${readFileSync(`node_modules/${name}/LICENSE`, 'utf8')}`
      }
    },
  },
}
