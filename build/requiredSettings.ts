import { readFileSync } from 'node:fs'
import type { Plugin } from 'vite'

interface Rule {
  form: RegExp
  text: string
}

// An address that begins with a slash is on the app's own web server.
const address: Rule = { form: /^(https?:\/)?\/\S+$/, text: 'must begin with https:// and have no spaces' }
// The app appends a path to some addresses. With a slash too many or too few, it would ask for a wrong address.
const oneSlash: Rule = { form: /[^/]\/$/, text: 'must end in one slash' }
const noSlash: Rule = { form: /[^/]$/, text: 'must not end in a slash' }

const rules: Record<string, Rule[]> = {
  VITE_TENANT_ID: [{ form: /^[1-9]\d*$/, text: 'must be a number' }],
  VITE_API_BASE: [address, noSlash],
  VITE_ASSET_SERVER: [address, oneSlash],
  VITE_PICTURE_SERVER: [address, oneSlash],
  VITE_FOOTER_PICTURE: [address],
  VITE_DEFAULT_AVATAR: [address],
  VITE_BUCKET_ADDRESS: [address, noSlash],
  VITE_PLAYBACK_PAGE: [address],
  VITE_PLAYER_PAGE: [address],
  VITE_LIVE_ROOM_PAGE: [address],
  VITE_COUPON_POSTER: [address],
  VITE_PLATFORM_WEB: [address, noSlash],
}

/** What is wrong with the settings of a build. `src/env.d.ts` lists all settings, and marks the optional ones. */
export function faultsOf(settings: Record<string, string | undefined>) {
  const required = readFileSync('src/env.d.ts', 'utf8').match(/VITE_\w+(?=:)/g)!
  return required.flatMap((name) => {
    const value = settings[name]
    if (!value) return `${name} is missing`
    return (rules[name] ?? []).filter(({ form }) => !form.test(value)).map(({ text }) => `${name} ${text}`)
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
