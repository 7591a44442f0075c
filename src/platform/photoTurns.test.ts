import { expect, it, vi } from 'vitest'
import { missingTurns } from './photoTurns'

const bigEndian = 'ffd8ffe100224578696600004d4d002a0000000800010112000300000001000600000000'
const littleEndian = 'ffd8ffe1002245786966000049492a0008000000010012010300010000000800000000'

it.each([
  ['taken upright', bigEndian, false, 1],
  ['taken upside down', littleEndian, false, 3],
  ['without a note', 'ffd8ffdb', false, 0],
  ['that the browser turns itself', bigEndian, true, 0],
])('a photo %s', async (_, bytes, browserTurns, turns) => {
  vi.stubGlobal('CSS', { supports: () => browserTurns })
  expect(await missingTurns(new Blob([Buffer.from(bytes, 'hex')]))).toBe(turns)
})
