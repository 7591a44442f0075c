import { createHash } from 'node:crypto'
import type { Plugin } from 'vite'

/** The legacy plugin tests the browser with a script inside a `data:` address. A strict policy blocks such scripts. */
const scriptInAddress = /import'data:text\/javascript,([^']+)';/

const hash = (script: string) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`

/**
 * Adds a content policy to the build: the browser runs only the app's own scripts, even if an attacker gets others into
 * the page. In the iPhone app the scripts' addresses begin with `capacitor:`. hls.js starts a worker from a blob.
 */
export const contentPolicy: Plugin = {
  name: 'content-policy',
  apply: 'build',
  enforce: 'post',
  generateBundle: {
    order: 'post',
    handler(_, files) {
      for (const file of Object.values(files)) {
        if (file.type === 'chunk') file.code = file.code.replace(scriptInAddress, '$1;')
        else if (file.fileName === 'index.html') {
          const page = String(file.source).replace(scriptInAddress, '$1;')
          const inline = [...page.matchAll(/<script[^>]*>([^<]+)/g)].map(([, script]) => hash(script))
          const policy = `script-src 'self' capacitor: ${inline.join(' ')}; worker-src blob:`
          file.source = page.replace('<head>', `$&<meta http-equiv="Content-Security-Policy" content="${policy}">`)
        }
      }
    },
  },
}
