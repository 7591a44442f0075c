// Builds the app and serves it beside the tenant, at a free port.
import { spawn } from 'node:child_process'
import { mkdtempSync, renameSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build, preview } from 'vite'

const outDir = mkdtempSync(join(tmpdir(), 'pellora-'))
process.on('exit', () => rmSync(outDir, { recursive: true, force: true }))
process.on('SIGTERM', () => process.exit())

// The bundle for old browsers takes most of the build's time, and most errands don't need it: they begin without it.
process.env.OLD_BROWSERS = 'no'
await build({ mode: 'demo', logLevel: 'warn', build: { outDir, emptyOutDir: true } })

const { httpServer } = await preview({ mode: 'demo', build: { outDir } })
// the server closes idle connections after 5 seconds, and an errand's own request may be on its way just then
httpServer.keepAliveTimeout = 0
console.log(`serving ${outDir} at ${httpServer.address().port}.`)

// The build that users get follows in a process of its own. The fixture `wholeBuild` waits for it.
const unfinished = join(outDir, 'unfinished')
const wholeBuild = spawn(
  process.execPath,
  [
    'node_modules/vite/bin/vite.js',
    'build',
    '--mode=demo',
    '--logLevel=warn',
    '--emptyOutDir',
    `--outDir=${unfinished}`,
  ],
  { stdio: 'inherit', env: { ...process.env, OLD_BROWSERS: 'yes' } },
)
process.prependListener('exit', () => wholeBuild.kill())
wholeBuild.on('exit', (code) => code === 0 && renameSync(unfinished, join(outDir, 'whole')))
