import { existsSync, readdirSync } from 'node:fs'
import { basename, resolve } from 'node:path'
import type { KnipConfig } from 'knip'
import { parse } from 'vue/compiler-sfc'

const tagged = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /\b[MB]-\w+\.vue$/.test(file))

/** Knip doesn't recognise tags such as `<M-Price>`. So it gets the component's script with an import for each such tag. */
function withTags(source: string) {
  const { script, scriptSetup, template } = parse(source).descriptor
  const tags = new Set(template?.content.match(/(?<=<)[MB]-\w+/g))
  const imports = tagged
    .filter((file) => tags.has(basename(file, '.vue')))
    .map((file, n) => `import Tag${n} from ${JSON.stringify(resolve('src', file))}`)
  return [script?.content, scriptSetup?.content, ...imports].join('\n')
}

export default {
  entry: ['gallery/main.ts', 'tenant/media/lesson.{mjs,ts}'],
  compilers: { vue: withTags },
  // The types of an exported function's parameters and result may be exported, even if no other file imports them.
  ignoreExportsUsedInFile: { interface: true, type: true },
  // Scripts run these by name, so knip finds no import. Only `npm run phones` installs the second one.
  ignoreDependencies: ['vue-tsc', ...(existsSync('node_modules/@capacitor/cli') ? ['@capacitor/cli'] : [])],
  ignoreBinaries: ['apt-get', 'ffmpeg'],
} satisfies KnipConfig
