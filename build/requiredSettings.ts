import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/**
 * Stops the build if a setting is missing. Otherwise the app would start, and its pages would fail one after another.
 * `src/env.d.ts` marks the optional settings.
 */
export const requiredSettings: Plugin = {
  name: 'required-settings',
  apply: 'build',
  configResolved({ env }) {
    const required = readFileSync('src/env.d.ts', 'utf8').match(/VITE_\w+(?=:)/g)!
    const missing = required.filter((name) => !env[name])
    if (missing.length) throw new Error(`README.md says how a tenant’s build is set up. Missing: ${missing.join(', ')}`)
  },
}
