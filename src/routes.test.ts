import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'
import addresses from '../gallery/addresses.json'
import { routes } from './routes'

const paths = new Set(routes.map(({ path }) => path))

// The compiler checks the addresses that the app opens, but not those that it compares or that the demo server sends.
it('names only pages that exist', () => {
  // Read the files from the disk. If the test imported them, knip would no longer report the files that nobody uses.
  const sources = ['src', 'tenant']
    .flatMap((folder) => readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => `${folder}/${file}`))
    .filter((file) => /(?<!\.test)\.(ts|vue)$/.test(file))
  const unknownPages = sources.flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/['"`](?:\/?pages\/)?([a-z]+Package\/\w+\/\w+)['"`?]/g)]
      .filter(([, name]) => !paths.has(`pages/${name}`))
      .map(([, name]) => `${file}: ${name}`),
  )
  expect(unknownPages).toEqual([])
})

it('has a row for each page, and a page for each row', () => {
  const files = Object.keys(import.meta.glob(['./pages/*/*/*.vue', '!./pages/*/components/*'])).map((file) =>
    file.slice(2, -4),
  )
  expect(files.sort()).toEqual([...paths].sort())
})

// `tests/every-page.spec.ts` opens these addresses. A page without one would never be opened there.
it('has an address in gallery/addresses.json for each page', () => {
  const opened = new Set(addresses.map(({ address }) => address.slice(1).split('?')[0]))
  expect([...opened].sort()).toEqual([...paths].sort())
})
