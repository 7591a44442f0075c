import { expect, it, vi } from 'vitest'
import { requestLocationAccess } from './location'

const refusal = { PERMISSION_DENIED: 1, POSITION_UNAVAILABLE: 2, TIMEOUT: 3 }

it.each([
  ['finds the place', undefined, true],
  ['may look for the place but is too slow', refusal.TIMEOUT, true],
  ['may look for the place but finds none', refusal.POSITION_UNAVAILABLE, true],
  ['must not look', refusal.PERMISSION_DENIED, false],
])('knows whether the app may use the location in a browser that %s', async (_, code, isAllowed) => {
  vi.stubGlobal('navigator', {
    geolocation: {
      getCurrentPosition: (found: () => void, failed: (error: object) => void) =>
        code ? failed({ ...refusal, code }) : found(),
    },
  })
  await expect(requestLocationAccess()).resolves.toBe(isAllowed)
})
