import postcss from 'postcss'
import { expect, it } from 'vitest'
import { safeAreas } from './safeAreas.ts'

it.each([
  ['top: env(safe-area-inset-top)', 'top: 0px'],
  ['top: calc(1rem + env(safe-area-inset-top, 20px)) !important', 'top: calc(1rem + 20px) !important'],
  ['padding: env(safe-area-inset-top) 0 env(safe-area-inset-bottom)', 'padding: 0px 0 0px'],
])('Chrome 60 reads %s as %s', (declaration, copy) => {
  const { css } = postcss([safeAreas]).process(`a { ${declaration} }`, { from: undefined })
  expect(css).toBe(`a { ${copy}; ${declaration} }`)
})
