import type { Plugin } from 'vite'

/** A build that doesn't know its tenant would start and reach nobody. */
export const tenantRequired: Plugin = {
  name: 'tenant-required',
  apply: 'build',
  configResolved({ env }) {
    if (env.VITE_TENANT_ID && env.VITE_API_BASE) return
    throw new Error('VITE_TENANT_ID and VITE_API_BASE are missing: README.md says how a tenant’s build is set up')
  },
}
