const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
export const literal = (text: string) => text.replace(/[&<>"]/g, (sign) => signs[sign])

const row = ([name, value]: [string, string]) => `<dt>${literal(name)}</dt><dd>${literal(value) || '—'}</dd>`

const style = `
  body { margin: 0; background: #f8f8f8; color: #1a1a1a; font: 14px/1.5 system-ui, sans-serif }
  video { display: block; width: 100%; height: 56.25vw; background: #000 }
  section { margin: 12px; padding: 12px; border-radius: 8px; background: #fff }
  h1 { margin: 0; font-size: 18px }
  h2 { margin: 0 0 8px; font-size: 16px }
  p { margin: 4px 0 0; color: #666 }
  dl { margin: 0; overflow-wrap: anywhere }
  dt { color: #666; font-size: 12px }
  dd { margin: 0 0 8px }`

/** Stands in for a page of somebody else's web server: it shows what it was asked with. The rest is HTML. */
export const webPage = (title: string, query: URLSearchParams, { top = '', words = '' } = {}) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${title}</title>
<style>${style}</style>
${top}
<section>
  <h1>演示：${title}</h1>
  ${words}
</section>
<section>
  <h2>收到的参数</h2>
  <dl>${[...query].map(row).join('')}</dl>
</section>
</html>`
