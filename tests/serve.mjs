// Builds the app and serves it beside the tenant, at a free port.
import { spawn } from 'node:child_process'
import { mkdtempSync, renameSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { preview } from 'vite'

const outDir = mkdtempSync(join(tmpdir(), 'pellora-'))
process.on('exit', () => rmSync(outDir, { recursive: true, force: true }))
process.on('SIGTERM', () => process.exit())

/** Builds the app in another process: a build takes up to 2.5 GB, which this server would keep. Resolves to whether it worked. */
function build(folder, OLD_BROWSERS) {
  const options = ['--mode=demo', '--logLevel=warn', '--emptyOutDir', `--outDir=${folder}`]
  const child = spawn(process.execPath, ['node_modules/vite/bin/vite.js', 'build', ...options], {
    stdio: 'inherit',
    env: { ...process.env, OLD_BROWSERS },
  })
  process.prependListener('exit', () => child.kill())
  return new Promise((resolve) => child.on('exit', (code) => resolve(code === 0)))
}

// The bundle for old browsers takes most of the build's time. Most tests don't need it, so they begin without it.
if (!(await build(outDir, 'no'))) process.exit(1)

// Let the browser keep the app's files. Otherwise it asks for 60 of them again with each page that it opens.
const headers = { 'Cache-Control': 'max-age=3600' }
const { httpServer } = await preview({ mode: 'demo', preview: { headers }, build: { outDir } })
// By default, the server closes a connection after 5 idle seconds. A request that a test sends at that moment would fail.
httpServer.keepAliveTimeout = 0
console.log(`serving ${outDir} at ${httpServer.address().port}.`)

// Then create the build that users get. The fixture `wholeBuild` waits for it.
const unfinished = join(outDir, 'unfinished')
if (await build(unfinished, 'yes')) renameSync(unfinished, join(outDir, 'whole'))
