import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'

/** Installs the packages of package-lock.json, unless they are already installed. */
export function installPackages() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  const works = major > 22 || (major === 22 && minor >= 13) || (major === 20 && minor >= 19)
  if (!works) {
    console.error(`Node.js ${process.versions.node} doesn't work here. Use version 22.13 or newer.`)
    process.exit(1)
  }
  // npm writes this file at the end of each installation.
  const installed = 'node_modules/.package-lock.json'
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs) return
  console.log('Installing packages …')
  // Ctrl-C also reaches npm, which then removes what it has installed. Wait for it: otherwise it could also remove what the next start
  // installs.
  const wait = () => {}
  process.on('SIGINT', wait)
  // Without `--include=dev`, npm leaves out Vite if NODE_ENV is "production".
  const { status } = spawnSync('npm', ['ci', '--include=dev', '--no-audit', '--no-fund', '--loglevel=error'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  process.off('SIGINT', wait)
  // `status` is null if npm is missing or was stopped.
  if (status !== 0) process.exit(status ?? 1)
}
