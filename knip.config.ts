import { readdirSync } from 'node:fs'
import { basename, resolve } from 'node:path'
import type { KnipConfig } from 'knip'
import { parse } from 'vue/compiler-sfc'

const tagged = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /\b[MB]-\w+\.vue$/.test(file))

/** A component as knip reads it: its script, and an import for each M-… and B-… tag, a spelling that knip doesn't know. */
function withTags(source: string) {
  const { script, scriptSetup, template } = parse(source).descriptor
  const tags = new Set(template?.content.match(/(?<=<)[MB]-\w+/g))
  const imports = tagged
    .filter((file) => tags.has(basename(file, '.vue')))
    .map((file, n) => `import Tag${n} from ${JSON.stringify(resolve('src', file))}`)
  return [script?.content, scriptSetup?.content, ...imports].join('\n')
}

// The server's paths, the kit and what happens to pages are whole, whether or not a page needs each of them.
export default {
  entry: [
    'gallery/main.ts',
    'tenant/media/lesson.{mjs,ts}',
    'src/common/api/*.ts',
    'src/common/components/kit/M-*.vue',
    'src/platform/pages/index.ts',
  ],
  compilers: { vue: withTags },
  // a type that an exported function takes or gives is part of what it offers
  ignoreExportsUsedInFile: { interface: true, type: true },
  // scripts/test.mjs runs both by their names
  ignoreDependencies: ['vue-tsc'],
  ignoreBinaries: ['apt-get', 'ffmpeg'],
} satisfies KnipConfig
