import { randomBytes } from 'node:crypto'
import { fileURLToPath } from 'node:url'
import legacy from '@vitejs/plugin-legacy'
import vue from '@vitejs/plugin-vue'
import autoprefixer from 'autoprefixer'
import type { AcceptedPlugin } from 'postcss'
import tailwindcss from 'tailwindcss'
import Components from 'unplugin-vue-components/vite'
import { loadEnv } from 'vite'
import { defineConfig } from 'vitest/config'
import { tenantServer } from './tenant/server.ts'

/** Vant is drawn for a page 375px wide, ours is 7.5rem wide: its pixels become the page's own unit. */
const vantUnits: AcceptedPlugin = {
  postcssPlugin: 'vant-units',
  Declaration(declaration) {
    const { source, value } = declaration
    if (!source?.input.file?.includes('/node_modules/vant/') || value.includes('url(')) return
    declaration.value = value.replace(/(-?[\d.]+)px/g, (_, px) => `${Number(px) / 50}rem`)
  },
}

const kebab = (name: string) => name.replace(/\B[A-Z]/g, '-$&').toLowerCase()

/** `<van-button>` with its style, without anybody importing either. */
function vantTags(tag: string) {
  if (!tag.startsWith('Van')) return
  const name = tag.slice(3)
  return { name, from: `vant/es/${kebab(name)}`, sideEffects: `vant/es/${kebab(name)}/style/index` }
}

export default defineConfig(({ mode, command, isPreview }) => {
  const demo = mode === 'demo'
  // the demo's own object storage checks signatures, so both sides need one key, and none is kept in the repository
  if (demo) process.env.VITE_UPLOAD_SECRET_KEY ??= randomBytes(16).toString('hex')

  const env = loadEnv(mode, process.cwd(), 'VITE_')
  if (command === 'build' && !isPreview && (!env.VITE_TENANT_ID || !env.VITE_API_BASE)) {
    throw new Error('VITE_TENANT_ID and VITE_API_BASE are missing: README.md says how a tenant’s build is set up')
  }

  return {
    base: './',
    resolve: { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } },
    plugins: [
      vue(),
      Components({ dirs: [], globs: ['src/common/components/**/{M,B}-*.vue'], resolvers: [vantTags] }),
      legacy({ targets: ['chrome >= 60', 'ios >= 12'] }),
      demo && tenantServer({ word: process.env.TENANT, uploadKey: env.VITE_UPLOAD_SECRET_KEY }),
    ],
    // found tag by tag as pages open: bundled beforehand, each new one would reload the page
    optimizeDeps: { exclude: ['vant'] },
    css: { postcss: { plugins: [tailwindcss(), vantUnits, autoprefixer()] } },
    build: { cssTarget: ['chrome60', 'ios12'], reportCompressedSize: false },
    test: {
      environment: 'happy-dom',
      include: ['src/**/*.test.ts', 'tenant/**/*.test.ts'],
      server: { deps: { inline: ['vant'] } },
    },
  }
})
