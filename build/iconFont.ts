import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import subsetFont from 'subset-font'
import { normalizePath, type Plugin } from 'vite'

/**
 * Vant inlines its icon font into the style that holds up the first paint, with a fallback on an outside host. A build
 * has two files instead, fetched when they are needed: a small one with the icons that our code or Vant's names in
 * quotes, and the whole font for a name that is put together at run time or sent by the server.
 */
export function iconFont(): Plugin {
  let folder: string | undefined

  function fontFace(name: string, font: Buffer, codes: string[]) {
    folder ??= mkdtempSync(join(tmpdir(), 'icons-'))
    const file = normalizePath(join(folder, `${name}.woff2`))
    writeFileSync(file, font)
    return `@font-face {
      font-family: vant-icon;
      font-display: block;
      src: url('${file}?no-inline') format('woff2');
      unicode-range: ${codes.map((code) => `U+${code}`).join()};
    }`
  }

  return {
    name: 'icon-font',
    apply: 'build',
    enforce: 'pre',
    transform: {
      filter: { id: /\/vant\/es\/icon\/index\.css$/ },
      async handler(style) {
        const [inlined, base64] = style.match(/@font-face\{[^}]*;base64,([^)]+)[^}]*\}/) ?? this.error('no icon font')
        const whole = Buffer.from(base64, 'base64')
        const icons = [...style.matchAll(/\.van-icon-([\w-]+):before\{content:"\\(\w+)"/g)]
        const words = new Set(['src', 'node_modules/vant/es'].flatMap(quotedWords))
        const named = icons.filter(([, name]) => words.has(name)).map(([, , code]) => code)
        const small = await subsetFont(whole, String.fromCodePoint(...named.map((code) => parseInt(code, 16))))
        // where both have an icon, the later one is asked first; who covers the space (20) also sets the line's height
        const faces = fontFace('all-icons', whole, ['e000-f8ff']) + fontFace('icons', small, ['20', ...named])
        return { code: style.replace(inlined, () => faces), map: null }
      },
    },
    closeBundle() {
      if (folder) rmSync(folder, { recursive: true, force: true })
    },
  }
}

function quotedWords(folder: string) {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test|\.d)\.(vue|ts|mjs)$/.test(file))
    .flatMap((file) => readFileSync(join(folder, file), 'utf8').match(/(?<=['"`])[a-z][a-z\d-]*(?=['"`])/g) ?? [])
}
