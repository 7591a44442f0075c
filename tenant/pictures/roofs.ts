/*
 * Draws the front of a hall, with roofs that are built once on loading and looked up by name in
 * `hall`.
 */
import { circle, line, path, rect, svg } from './svg.ts'

const [tiles, ridge, red] = ['#e3ad45', '#8a5a1c', '#b3412f']

/**
 * `outline` must run from 20, 88 to 220, 88 and stay open: the curve added here draws the sagging
 * eaves back to the start.
 */
const roof = (outline: string) =>
  path(`${outline}Q120 100 20 88Z`, tiles, `stroke="${ridge}" stroke-width="3" stroke-linejoin="round"`)

const roofs: Record<string, string> = {
  wudian: roof('M20 88Q62 74 82 34H158Q178 74 220 88') + line('M80 28v6h80v-6', ridge, 5),
  xieshan: roof('M20 88Q48 82 62 64V34H178V64Q192 82 220 88') + line('M62 70V28v6h116v-6v42', ridge, 5),
  cuanjian: roof('M20 88Q92 76 120 26Q148 76 220 88') + circle(120, 21, 7, ridge),
}

/** A hall from the front under a roof of this form, for the questions about them. */
export function hall(form: string) {
  const columns = [54, 96, 138, 180].map((x) => rect(x, 90, 6, 46, red)).join('')
  // The eaves sag to 94, below the wall's top at 90, so the roof must be painted after this.
  const body = rect(54, 90, 132, 46, '#f0dcc0') + columns + rect(38, 136, 164, 10, '#c9c5bc')
  return svg(240, 160, rect(0, 0, 240, 160, '#f7f4ec', 8) + body + roofs[form])
}
