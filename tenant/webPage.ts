/**
 * Builds a whole HTML document as one string. The title, the lines and the names and values of the
 * query pass through `literal` on their way into the markup, so that a < in them is shown as a
 * character and cannot open a tag. Lines that are null, undefined or empty add nothing, because
 * `join` writes them as empty text.
 */
const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
/**
 * Replaces in a single pass, so the & of an entity that was just written is not escaped a second
 * time.
 */
const literal = (text: string) => text.replace(/[&<>"]/g, (sign) => signs[sign])

/**
 * A parameter without a value gets a dash, so that its row does not look broken.
 */
const row = ([name, value]: [string, string]) => `<dt>${literal(name)}</dt><dd>${literal(value) || '—'}</dd>`

const style = `
  body { margin: 0; background: #f8f8f8; color: #1a1a1a; font: 14px/1.5 system-ui, sans-serif }
  video { display: block; width: 100%; height: 56.25vw; background: #000 }
  section { margin: 12px; padding: 12px; border-radius: 8px; background: #fff }
  h1 { margin: 0; font-size: 18px }
  p { margin: 4px 0 0; color: #666 }
  details { margin: 12px 24px; color: #666; font-size: 12px }
  summary { padding: 12px 0 }
  dl { margin: 0; overflow-wrap: anywhere }
  dd { margin: 0 0 8px }`

/**
 * Imitates a page of another company's web server: a video, a title and lines of text. The query that the app sent
 * can be unfolded at the bottom.
 */
export const webPage = (title: string, query: URLSearchParams, lines: (string | null | undefined)[]) => `<!doctype html>
<html lang="zh-CN">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${literal(title)}</title>
<style>${style}</style>
<video src="/assets-server/lesson/opening.mp4" poster="/assets-server/clip/journey.png" controls playsinline></video>
<section>
  <h1>${literal(title)}</h1>
  ${lines.map((line) => line && `<p>${literal(line)}</p>`).join('')}
</section>
<details>
  <summary>演示：收到的参数</summary>
  <dl>${[...query].map(row).join('')}</dl>
</details>
</html>`
