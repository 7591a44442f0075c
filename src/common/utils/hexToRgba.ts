/** Red, green and blue of a colour of three or six digits, with or without "#". */
export function colorParts(color: string) {
  let digits = color.replace(/^\s*#/, '').trim()
  if (digits.length === 3) digits = digits.replace(/./g, '$&$&')
  return [0, 2, 4].map((at) => parseInt(digits.slice(at, at + 2), 16))
}

/** A tint of a colour. An alpha outside 0 to 1 gives the colour itself; no colour gives nothing. */
export function hexToRgba(color: string | undefined, alpha = 1): string | undefined {
  if (!color) return undefined
  const parts = colorParts(color).join(', ')
  return alpha < 0 || alpha > 1 ? `rgb(${parts})` : `rgba(${parts}, ${alpha})`
}
