import { spawnSync } from 'node:child_process'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'

/** Installs the packages of package-lock.json, unless they are already installed. */
export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  if (major < 20 || (major === 20 && minor < 19)) {
    console.error(`Node.js ${process.versions.node} is too old: version 20.19 or newer is needed`)
    process.exit(1)
  }
  const wanted = readFileSync('package-lock.json', 'utf8')
  const marker = 'node_modules/.installed'
  if (existsSync(marker) && readFileSync(marker, 'utf8') === wanted) return
  console.log('Installing packages …')
  const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  // `status` is null if npm is missing or was stopped.
  if (status !== 0) process.exit(status ?? 1)
  writeFileSync(marker, wanted)
}
