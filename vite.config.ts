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
import { tenantRequired } from './build/tenantRequired.ts'
import { vantTags, vantUnits } from './build/vant.ts'
import { tenantServer } from './tenant/server.ts'

export default defineConfig(({ mode }) => {
  const demo = mode === 'demo'
  // the demo's own object storage checks signatures, so both sides need one key, and none is kept in the repository
  if (demo) process.env.VITE_UPLOAD_SECRET_KEY ??= randomBytes(16).toString('hex')

  const env = loadEnv(mode, process.cwd(), 'VITE_')

  return {
    base: './',
    resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
    plugins: [
      tenantRequired,
      // every component here and in Vant is a `setup`, so Vue's other way of writing one stays out of the build
      vue({ features: { optionsAPI: false } }),
      Components({ dirs: [], globs: ['src/common/components/**/{M,B}-*.vue'], resolvers: [vantTags] }),
      iconFont(),
      legacy({ targets: ['chrome >= 60', 'ios >= 12'] }),
      contentPolicy,
      demo && tenantServer({ word: process.env.TENANT, uploadKey: env.VITE_UPLOAD_SECRET_KEY }),
    ],
    // found tag by tag as pages open: bundled beforehand, each new one would reload the page
    optimizeDeps: { exclude: ['vant'] },
    css: { postcss: { plugins: [tailwindcss(), vantUnits, autoprefixer()] } },
    build: { cssTarget: ['chrome60', 'ios12'], reportCompressedSize: false },
    test: {
      // a document costs a file more than its tests do: one that needs it names happy-dom in its first line
      environment: 'node',
      // what the app logs is of interest only where a test fails
      silent: 'passed-only',
      // for a test that hangs: one that merely shares the machine with the other checks must never meet it
      testTimeout: 60_000,
      include: ['src/**/*.test.ts', 'tenant/**/*.test.ts'],
      server: { deps: { inline: ['vant'] } },
    },
  }
})
