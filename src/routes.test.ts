import { expect, it } from 'vitest'
import { routes } from './routes'

const paths = new Set(routes.map(({ path }) => path))

// a misspelt address opens nothing, and says nothing
it('leads nowhere but to pages that there are', () => {
  const sources = import.meta.glob<string>(['/{src,tenant}/**/*.{ts,vue}', '!**/*.test.ts'], {
    query: '?raw',
    import: 'default',
    eager: true,
  })
  const astray = Object.entries(sources).flatMap(([file, text]) =>
    [...text.matchAll(/['"`](?:\/?pages\/)?([a-z]+Package\/\w+\/\w+)['"`?]/g)]
      .filter(([, name]) => !paths.has(`pages/${name}`))
      .map(([, name]) => `${file}: ${name}`),
  )
  expect(astray).toEqual([])
})

it('can open each page that is written', () => {
  const files = Object.keys(import.meta.glob('./pages/*/*/*.vue')).map((file) => file.slice(2, -4))
  expect(files.filter((path) => !paths.has(path))).toEqual([])
})
