import { createHash } from 'node:crypto'
import type { Plugin } from 'vite'

/** How the legacy plugin tests the browser: in a script that stands in an address, which no strict policy allows. */
const scriptInAddress = /import'data:text\/javascript,([^']+)';/

const hash = (script: string) => `'sha256-${createHash('sha256').update(script).digest('base64')}'`

/**
 * Lets the browser run only the build's own scripts, whatever else gets into the page. In an iPhone's package their
 * addresses begin with `capacitor:`, and hls.js may start a worker from a blob.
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
