import { existsSync } from 'node:fs'
import { delimiter, join } from 'node:path'

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome.exe']
const usual = ['/Applications/Google Chrome.app/Contents/MacOS/Google Chrome']

/** The browser that the errands run in: the one named by CHROMIUM, or the first that is installed. */
export function findChromium() {
  const onPath = (process.env.PATH ?? '').split(delimiter).flatMap((folder) => names.map((name) => join(folder, name)))
  return [process.env.CHROMIUM, ...onPath, ...usual].find((file) => file && existsSync(file))
}
