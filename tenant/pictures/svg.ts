/** A complete SVG file. `fit` decides what happens in a box of another shape: the picture stays whole, or is cropped. */
export function svg(width: number, height: number, content: string, fit: 'whole' | 'fill' | 'fillFromTop' = 'whole') {
  const ratio = { whole: 'xMidYMid meet', fill: 'xMidYMid slice', fillFromTop: 'xMidYMin slice' }[fit]
  const size = `width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"`
  return `<svg xmlns="http://www.w3.org/2000/svg" ${size} preserveAspectRatio="${ratio}">${content}</svg>`
}

const sans = `-apple-system, 'PingFang SC', 'Noto Sans CJK SC', 'Noto Sans SC', 'Microsoft YaHei', sans-serif`
const serif = `'Songti SC', 'Noto Serif CJK SC', 'Noto Serif SC', SimSun, serif`

interface Type {
  color?: string
  weight?: number
  anchor?: 'start' | 'middle' | 'end'
  spacing?: number
  serif?: boolean
}

/** One line of text. `y` is its baseline. */
export function text(x: number, y: number, size: number, words: string, type: Type = {}) {
  const { color = '#fff', weight = 400, anchor = 'start', spacing = 0 } = type
  // SVG also adds the letter spacing after the last letter, which would move centred text to the left.
  const start = anchor === 'middle' ? x + spacing / 2 : x
  return `<text x="${start}" y="${y}" font-size="${size}" fill="${color}" font-weight="${weight}" text-anchor="${anchor}" letter-spacing="${spacing}" font-family="${type.serif ? serif : sans}">${words}</text>`
}

/**
 * Breaks a text into at most `most` lines of `width` characters. No line begins with a closing punctuation mark.
 * The text may come from an address, so its markup is escaped.
 */
export function wrapped(words: string, width: number, most: number) {
  const signs = [...words]
  const lines: string[][] = []
  while (signs.length && lines.length < most)
    lines.push(signs.splice(0, /[、，。：；！？）》”]/.test(signs[width] ?? '') ? width + 1 : width))
  if (signs.length) lines.at(-1)!.splice(width - 1, 2, '…')
  return lines.map((line) => line.join('').replace(/[<&>]/g, (sign) => `&#${sign.charCodeAt(0)};`))
}

export const path = (d: string, fill: string, more = '') => `<path d="${d}" fill="${fill}" ${more}/>`

export const line = (d: string, color: string, width: number, more = '') =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${more}/>`

export const circle = (x: number, y: number, r: number, fill: string, more = '') =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="${fill}" ${more}/>`

export const rect = (x: number, y: number, width: number, height: number, fill: string, radius = 0, more = '') =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${more}/>`

export const group = (transform: string, content: string, more = '') =>
  `<g transform="${transform}" ${more}>${content}</g>`

/** A gradient of evenly spaced colours. Use it as `url(#id)`. */
export function gradient(id: string, colors: string[], direction: 'down' | 'right' | 'slant' = 'down') {
  const end = { down: 'x2="0" y2="1"', right: 'x2="1" y2="0"', slant: 'x2="1" y2="1"' }[direction]
  const stops = colors.map((color, i) => `<stop offset="${i / (colors.length - 1)}" ${stopColor(color)}/>`)
  return `<linearGradient id="${id}" x1="0" y1="0" ${end}>${stops.join('')}</linearGradient>`
}

/** A round light that fades towards its edge. */
export function glow(x: number, y: number, r: number, color: string, opacity: number) {
  const id = `glow${x}-${y}-${color.slice(1)}`
  const stop = (offset: number, strength: number) =>
    `<stop offset="${offset}" stop-color="${color}" stop-opacity="${strength}"/>`
  return `<radialGradient id="${id}">${stop(0, opacity)}${stop(1, 0)}</radialGradient>${circle(x, y, r, `url(#${id})`)}`
}

/** Reads `#rrggbb`, or `#rrggbb/0.5` with an opacity. */
function stopColor(color: string) {
  const [solid, opacity = '1'] = color.split('/')
  return `stop-color="${solid}" stop-opacity="${opacity}"`
}

/** Repeats the numbers from 1 to `count`: after `count` comes 1 again. */
export const turn = (n: number, count: number) => ((((n - 1) % count) + count) % count) + 1

/** The n-th entry, counted from 1. After the last entry comes the first again. */
export const pick = <T>(list: readonly T[], n: number) => list[turn(n, list.length) - 1]
