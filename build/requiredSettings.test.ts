import { readFileSync } from 'node:fs'
import { parseEnv } from 'node:util'
import { expect, it } from 'vitest'
import { faultsOf } from './requiredSettings.ts'

// `.env.demo` has no upload key, because the demo creates a new one at each start.
const right = { ...parseEnv(readFileSync('.env.demo', 'utf8')), VITE_UPLOAD_SECRET_KEY: 'key' }

it.each([
  [{}, []],
  [{ VITE_MAP_TILES: undefined }, []],
  [
    { VITE_API_BASE: undefined, VITE_PARCEL_SERVICE: '' },
    ['VITE_API_BASE is missing', 'VITE_PARCEL_SERVICE is missing'],
  ],
  [{ VITE_API_BASE: 'https://a.cn/api/' }, ['VITE_API_BASE must not end in a slash']],
  [{ VITE_ASSET_SERVER: 'https://a.cn' }, ['VITE_ASSET_SERVER must end in one slash']],
  [{ VITE_PICTURE_SERVER: 'https://a.cn//' }, ['VITE_PICTURE_SERVER must end in one slash']],
  [{ VITE_PLAYER_PAGE: 'live.a.cn/player' }, ['VITE_PLAYER_PAGE must begin with https:// and have no spaces']],
  [{ VITE_TENANT_ID: 'shop' }, ['VITE_TENANT_ID must be a number']],
])('the settings %o have the faults %o', (changed, faults) => {
  expect(faultsOf({ ...right, ...changed })).toEqual(faults)
})
