/** The red, green and blue of a colour with three or six digits, with or without "#". */
export function colorParts(color: string) {
  let digits = color.replace(/^\s*#/, '').trim()
  if (digits.length === 3) digits = digits.replace(/./g, '$&$&')
  return [0, 2, 4].map((at) => parseInt(digits.slice(at, at + 2), 16))
}

export const isHexColor = (color: unknown) => typeof color === 'string' && !colorParts(color).some(Number.isNaN)

/** Makes a colour transparent. If alpha isn't between 0 and 1, the colour stays solid. */
export function hexToRgba(color: string | undefined, alpha = 1): string | undefined {
  if (!color) return undefined
  const parts = colorParts(color).join(', ')
  return alpha < 0 || alpha > 1 ? `rgb(${parts})` : `rgba(${parts}, ${alpha})`
}
