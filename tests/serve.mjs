// Builds the app once and serves it beside the tenant, at a free port.
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { build, preview } from 'vite'

const outDir = mkdtempSync(join(tmpdir(), 'pellora-'))
process.on('exit', () => rmSync(outDir, { recursive: true, force: true }))
process.on('SIGTERM', () => process.exit())

await build({ mode: 'demo', logLevel: 'warn', build: { outDir, emptyOutDir: true } })

const { httpServer } = await preview({ mode: 'demo', build: { outDir } })
// the server closes idle connections after 5 seconds, and an errand's own request may be on its way just then
httpServer.keepAliveTimeout = 0
console.log(`serving ${outDir} at ${httpServer.address().port}.`)
