// Installs the packages and writes `components.d.ts`. Without this file, the type check doesn't know the components behind the
// `M-` and `B-` tags. Run it in a process of its own: Vite sets NODE_ENV here, and a build would then be one for development.
import { existsSync, rmSync } from 'node:fs'
import { setTimeout } from 'node:timers/promises'
import { installPackages } from './packages.mjs'

installPackages()
// The plugin that finds the components writes the file only if it is missing. It doesn't say when it has done so.
rmSync('components.d.ts', { force: true })
const { resolveConfig } = await import('vite')
await resolveConfig({ mode: 'demo' }, 'serve')
while (!existsSync('components.d.ts')) await setTimeout(10)
