import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

/** A build that lacks a setting would start all the same, and fail page by page. src/env.d.ts marks what may be left out. */
export const tenantRequired: Plugin = {
  name: 'tenant-required',
  apply: 'build',
  configResolved({ env }) {
    const required = readFileSync('src/env.d.ts', 'utf8').match(/VITE_\w+(?=:)/g)!
    const missing = required.filter((name) => !env[name])
    if (missing.length) throw new Error(`README.md says how a tenant’s build is set up. Missing: ${missing.join(', ')}`)
  },
}
