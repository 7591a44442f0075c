import { expect, it } from 'vitest'
import { buttonLook } from './buttonLook'

const main = 'rgb(var(--main))'

it.each([
  [{}, '#000000', 'rgb(255, 255, 255)', '1px solid #eeeeee'],
  [{ color: '#7a4bff' }, '#000000', '#7a4bff', '1px solid #eeeeee'],
  [{ type: 'primary' }, '#ffffff', main, 'none'],
  [{ type: 'primary', color: '#7a4bff' }, '#ffffff', '#7a4bff', 'none'],
  [{ type: 'primary', plain: true }, main, 'rgba(var(--main), 0.125)', `1px solid ${main}`],
  [{ type: 'primary', plain: true, isBorder: false }, main, 'rgba(var(--main), 0.125)', 'none'],
  [{ type: 'primary', plain: true, color: '#7a4bff' }, '#7a4bff', '#ffffff', '1px solid #7a4bff'],
] as const)('%o has the text colour %s, the background %s and the border %s', (button, color, background, border) => {
  expect(buttonLook(button)).toEqual({ color, background, border })
})
