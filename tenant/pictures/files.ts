import { readdirSync, readFileSync } from 'node:fs'

const folder = import.meta.dirname
const found = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((path) => path.endsWith('.svg'))

/** The names of all drawings, such as `files/logo/shop`. Windows writes paths with backslashes. */
export const drawings = new Set(found.map((path) => path.slice(0, -'.svg'.length).replaceAll('\\', '/')))

/** A drawing whose placeholders, such as `{{title}}`, are filled in. */
export const drawing = (name: string, values: object = {}) =>
  readFileSync(`${folder}/${name}.svg`, 'utf8').replace(/{{(\w+)}}/g, (_, key) => values[key as keyof typeof values])
