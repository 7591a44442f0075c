// Runs all checks and tests, or only those whose names contain the given word: `npm test types`.
// `npm test` runs `components.mjs` before.
import { spawn, spawnSync } from 'node:child_process'
import { totalmem } from 'node:os'
import { findChromium } from './chromium.mjs'

const checks = {
  format: ['prettier', '--check', '.', '--cache'],
  // No cache: a change of one file can cause an error in another, because some rules look at the types.
  lint: ['eslint', '.', '--max-warnings=0'],
  // `src` has stricter rules than the tenant and the tests.
  'types of src': ['vue-tsc', '--noEmit', '-p', 'src'],
  'types of tenant and tests': ['vue-tsc', '--noEmit', '-p', 'tenant'],
  unused: ['knip'],
  units: ['vitest', 'run', '--reporter=dot'],
  'browser tests': ['playwright', 'test'],
}
const [word = ''] = process.argv.slice(2)
const chosen = Object.keys(checks).filter((name) => name.includes(word))
if (!chosen.length) {
  console.error(`No check has a name with "${word}". The checks are: ${Object.keys(checks).join(', ')}`)
  process.exit(1)
}
if (chosen.includes('browser tests') && !findChromium()?.endsWith('-shell')) installChromium()

// Ctrl-C also reaches the checks. Start no more of them, but wait until the browser tests have ended their server.
process.on('SIGINT', () => (chosen.length = 0))

// All checks together can need 9 GB. With less memory, the system would end some of them, so run one after the other.
const memory = Math.min(totalmem(), process.constrainedMemory() || Infinity)
const results = []
for (const name of chosen) {
  results.push(run(name))
  if (memory < 10e9) await results.at(-1)
}
const failed = (await Promise.all(results)).filter(Boolean)
console.log(failed.length ? `\nFailed: ${failed.join(', ')}` : '\nAll is well')
process.exit(failed.length ? 1 : 0)

/** Runs a check, and prints its output when it ends. Resolves to the name of the check if it failed. */
function run(name) {
  return new Promise((resolve) => {
    const started = Date.now()
    const child = spawn('npx', ['--no-install', ...checks[name]], { shell: process.platform === 'win32' })
    let output = ''
    child.stdout.on('data', (text) => (output += text))
    child.stderr.on('data', (text) => (output += text))
    child.on('close', (code) => {
      const seconds = ((Date.now() - started) / 1000).toFixed(1)
      // `code` is null if the system has ended the check, for example because the memory was full.
      const hasPassed = code === 0
      console.log(`\n── ${name}: ${hasPassed ? 'passed' : 'FAILED'} in ${seconds}s\n${output.trim()}`)
      resolve(hasPassed ? undefined : name)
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
