import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

// The app appends a path to these addresses.
const oneSlash = { form: /[^/]\/$/, rule: 'must end in one slash' }
const noSlash = { form: /[^/]$/, rule: 'must not end in a slash' }

const forms: Record<string, typeof oneSlash> = {
  VITE_TENANT_ID: { form: /^[1-9]\d*$/, rule: 'must be a number' },
  VITE_API_BASE: noSlash,
  VITE_ASSET_SERVER: oneSlash,
  VITE_PICTURE_SERVER: oneSlash,
  VITE_BUCKET_ADDRESS: noSlash,
  VITE_PLATFORM_WEB: noSlash,
}

/** What is wrong with the settings of a build. `src/env.d.ts` lists all settings, and marks the optional ones. */
export function faultsOf(settings: Record<string, string | undefined>) {
  const required = readFileSync('src/env.d.ts', 'utf8').match(/VITE_\w+(?=:)/g)!
  return required.flatMap((name) => {
    const value = settings[name]
    if (!value) return `${name} is missing`
    const { form, rule } = forms[name] ?? {}
    return form?.test(value) === false ? `${name} ${rule}` : []
  })
}

/** Stops a build whose settings are wrong. Otherwise the app would start, and its pages would fail one after another. */
export const requiredSettings: Plugin = {
  name: 'required-settings',
  apply: 'build',
  configResolved({ env }) {
    const faults = faultsOf(env)
    if (faults.length) throw new Error(`DEPLOYMENT.md explains the settings of a build.\n${faults.join('\n')}`)
  },
}
