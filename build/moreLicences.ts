import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/**
 * Adds the licences that Vite's list lacks: those of the polyfills for old browsers, which the legacy plugin builds apart, and of
 * Tailwind, which writes a part of the styles.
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
