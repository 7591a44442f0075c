// Runs all checks and tests at the same time. `npm test` runs `components.mjs` before.
import { spawn, spawnSync } from 'node:child_process'
import { findChromium } from './chromium.mjs'

if (!findChromium()?.endsWith('-shell')) installChromium()

const checks = [
  check('format', 'prettier', '--check', '.', '--cache'),
  // No cache: a change of one file can cause an error in another, because some rules look at the types.
  check('lint', 'eslint', '.', '--max-warnings=0'),
  // `src` has stricter rules than the tenant and the tests.
  check('types of src', 'vue-tsc', '--noEmit', '-p', 'src'),
  check('types of tenant and tests', 'vue-tsc', '--noEmit', '-p', 'tenant'),
  check('unused', 'knip'),
  check('units', 'vitest', 'run', '--reporter=dot'),
  check('browser tests', 'playwright', 'test'),
]
const failed = (await Promise.all(checks)).filter(Boolean)
console.log(failed.length ? `\nFailed: ${failed.join(', ')}` : '\nAll is well')
process.exit(failed.length ? 1 : 0)

/** Runs a tool, and prints its output when it ends. Resolves to the name of the check if it failed. */
function check(name, tool, ...args) {
  return new Promise((resolve) => {
    const started = Date.now()
    const child = spawn('npx', ['--no-install', tool, ...args], { shell: process.platform === 'win32' })
    let output = ''
    child.stdout.on('data', (text) => (output += text))
    child.stderr.on('data', (text) => (output += text))
    child.on('close', (code) => {
      const seconds = ((Date.now() - started) / 1000).toFixed(1)
      console.log(`\n── ${name}: ${code ? 'FAILED' : 'passed'} in ${seconds}s\n${output.trim()}`)
      resolve(code ? name : undefined)
    })
  })
}

/** Installs Chromium's headless shell if this script may do so. The tests also run in Chromium or Chrome, but more slowly. */
function installChromium() {
  const canInstall = process.platform === 'linux' && process.getuid() === 0 && !process.env.CHROMIUM
  if (canInstall) {
    console.log('Installing Chromium …')
    spawnSync('apt-get', ['update', '-qq'], { stdio: 'inherit' })
    spawnSync('apt-get', ['install', '-y', '-qq', 'chromium-headless-shell', 'fonts-noto-cjk'], {
      stdio: ['ignore', 'ignore', 'inherit'],
    })
  }
  if (findChromium()) return
  console.error('The browser tests need Chromium or Chrome. Install it, or set CHROMIUM to the path of the program')
  process.exit(1)
}
