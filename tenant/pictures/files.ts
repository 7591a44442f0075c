import { readdirSync, readFileSync } from 'node:fs'

const folder = import.meta.dirname
const found = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((path) => path.endsWith('.svg'))

/** The names of all drawings, such as `files/logo/shop`. On Windows the paths have backslashes, which are replaced. */
export const drawings = new Set(found.map((path) => path.slice(0, -'.svg'.length).replaceAll('\\', '/')))

/** Reads a drawing and fills in its placeholders, such as `{{title}}`. */
export const drawing = (name: string, values: object = {}) =>
  readFileSync(`${folder}/${name}.svg`, 'utf8').replace(/{{(\w+)}}/g, (_, key) => values[key as keyof typeof values])
