import { randomBytes } from 'node:crypto'
import { fileURLToPath } from 'node:url'
import legacy from '@vitejs/plugin-legacy'
import vue from '@vitejs/plugin-vue'
import autoprefixer from 'autoprefixer'
import tailwindcss from 'tailwindcss'
import Components from 'unplugin-vue-components/vite'
import { loadEnv } from 'vite'
import { defineConfig } from 'vitest/config'
import { contentPolicy } from './build/contentPolicy.ts'
import { iconFont } from './build/iconFont.ts'
import { moreLicences } from './build/moreLicences.ts'
import { requiredSettings } from './build/requiredSettings.ts'
import { safeAreas } from './build/safeAreas.ts'
import { vantTags, vantUnits } from './build/vant.ts'
import { tenantServer } from './tenant/server.ts'

// With [ ] { or } in the path, the build leaves out components and reports success all the same. The other characters break it.
if (/[#%'[\]{}]/.test(process.cwd()))
  throw new Error("Move the project: it doesn't work in a folder with # % ' [ ] { or } in its path")

export default defineConfig(({ mode }) => {
  const demo = mode === 'demo'
  const uploadKey = 'VITE_UPLOAD_SECRET_KEY'
  if (demo) {
    // A tenant's settings may be environment variables, which win over `.env.demo`. The demo must never call the tenant's server.
    for (const name of Object.keys(process.env))
      if (name.startsWith('VITE_') && name !== uploadKey) delete process.env[name]
    // The app signs uploads, and the demo's object storage checks them with the same key. Each start creates a new one.
    process.env[uploadKey] ??= randomBytes(16).toString('hex')
  }

  const env = loadEnv(mode, process.cwd(), 'VITE_')

  return {
    base: './',
    resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
    plugins: [
      requiredSettings,
      // All components here and in Vant use `setup`, so the build leaves out Vue's options API.
      vue({ features: { optionsAPI: false } }),
      // The components of the `M-` and `B-` tags. With `globs` instead of `dirs`, the plugin would find none in a folder such as
      // `pellora-main (1)`, which a second download gets.
      Components({ dirs: ['src/common/components'], excludeNames: [/^(?![BM][A-Z])/], resolvers: [vantTags] }),
      iconFont(),
      // tests/serve.mjs first builds without the bundle for old browsers, which takes most of the time
      legacy({ targets: ['chrome >= 60', 'ios >= 12'], renderLegacyChunks: process.env.OLD_BROWSERS !== 'no' }),
      contentPolicy,
      moreLicences,
      demo && tenantServer({ kind: process.env.TENANT, uploadKey: env[uploadKey] }),
    ],
    // Vite finds Vant's components one by one, as pages open. If it bundled them, each new one would reload the app.
    optimizeDeps: { exclude: ['vant'] },
    css: { postcss: { plugins: [tailwindcss(), vantUnits, safeAreas, autoprefixer()] } },
    build: {
      cssTarget: ['chrome60', 'ios12'],
      reportCompressedSize: false,
      // Most licences of the packages ask for their text in every copy of the app.
      license: { fileName: 'licences.md' },
      // In kilobytes. `hls.js` is larger than the usual limit of 500, but only who plays a stream loads it.
      chunkSizeWarningLimit: 600,
    },
    test: {
      // Creating a DOM takes longer than most tests. A test file that needs one says `@vitest-environment happy-dom` at its top.
      environment: 'node',
      // From version 25 on, Node.js has a `localStorage` of its own. It would replace that of the DOM.
      execArgv: 'localStorage' in globalThis ? ['--no-experimental-webstorage'] : [],
      // Where clocks change, some days don't have 24 hours.
      env: { TZ: 'UTC' },
      // Show the app's logs only for failed tests.
      silent: 'passed-only',
      // Only a test that hangs may reach this limit. `npm test` runs all checks at once, which makes every test slower.
      testTimeout: 60_000,
      hookTimeout: 60_000,
      include: ['{src,tenant,build}/**/*.test.ts'],
      server: { deps: { inline: ['vant'] } },
    },
  }
})
