import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import subsetFont from 'subset-font'
import { normalizePath, type Plugin } from 'vite'

/**
 * Vant's style contains its whole icon font, which delays the first screen, and a link to another host. This plugin replaces
 * both with two font files, which the browser loads only when a page needs them. The small file has the icons whose names are
 * in the code. The large file has all icons, because the server also sends names, and the code builds some.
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
        // The small font is last, because the browser prefers the last font that has an icon. It includes the space (20),
        // because the browser takes the line height from the font with the space.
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
