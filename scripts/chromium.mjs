import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

// The headless shell comes first: it opens a page with a third of the processor time that the whole browser takes.
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome.exe',
]
// On Windows and macOS, Chrome isn't on the PATH.
const usual = [
  'C:/Program Files/Google/Chrome/Application/chrome.exe',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
]

/** The browser for the browser tests: the one that CHROMIUM names, or the first of these that is installed. */
export function findChromium() {
  const folders = (process.env.PATH ?? '').split(delimiter)
  const onPath = names.flatMap((name) => folders.map((folder) => join(folder, name)))
  return [process.env.CHROMIUM, ...onPath, ...usual].find((file) => file && existsSync(file))
}
