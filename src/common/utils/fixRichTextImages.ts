/** The maximum width of a picture, in pixels of the editor that wrote the text. A pixel is two layout units. */
const widest = 600
const unitsPerPixel = 2

const attribute = (tag: string, pattern: RegExp) => tag.match(pattern)?.[1]

/** The length in the style, or else in the tag's attributes, or else 0. */
function pixels(tag: string, style: string, name: 'width' | 'height') {
  return [
    // Not the width of the border, nor the height of the text's lines.
    attribute(style, new RegExp(`(?:^|[;\\s])${name}:\\s*(auto|[\\d.]+(?=px))`)),
    attribute(tag, new RegExp(`\\s${name}="([\\d.]+)"`)),
    attribute(tag, new RegExp(`data-${name}="([\\d.]+)px"`)),
    // Only if nothing else says how wide the picture is. Not the maximum height, because the picture could lose its proportions.
    name === 'width' ? attribute(style, /(?:max|min)-width:\s*([\d.]+)px/) : undefined,
  ].reduce((found, text) => found || Number(text) || 0, 0)
}

/**
 * The height at this width, in the proportions that the style gives, or else the attributes. Returns 0 if neither has both lengths. Many
 * pages have the picture's own size in the attributes, and only a smaller width in the style.
 */
function heightAt(width: number, tag: string, style: string) {
  const inStyle = (width * pixels('', style, 'height')) / pixels('', style, 'width')
  const inTag = (width * pixels(tag, '', 'height')) / pixels(tag, '', 'width')
  return [inStyle, inTag].find((found) => found > 0 && found < Infinity) ?? 0
}

function sizeStyle(width: number, height: number) {
  if (!width) return 'max-width: 100% !important; height: auto;'
  const units = (length: number) => Math.floor(length * unitsPerPixel)
  const limited = `width: ${units(Math.min(width, widest))}rpx; max-width: 100% !important;`
  return height ? `${limited} height: ${units(height * Math.min(1, widest / width))}rpx;` : limited
}

/** Makes the pictures in the server's rich text fit the screen. */
export function fixRichTextImages<Text extends string | undefined>(richText: Text): Text {
  // The value of an attribute may contain ">" between its quotes.
  return richText?.replace(/<img(?:[^>=]|=(?!\s*["'])|=\s*(?:"[^"]*"|'[^']*'))*>/gi, (tag) => {
    const style = ['style', 'data-original-style']
      .map((name) => attribute(tag, new RegExp(`${name}="([^"]*)"`)))
      .filter((text) => text !== undefined)
      .map((text) => `${text};`)
      .join('')
    const width = pixels(tag, style, 'width')
    const maxWidth = Number(attribute(style, /max-width:\s*([\d.]+)px/))
    const size =
      maxWidth < width
        ? sizeStyle(maxWidth, heightAt(maxWidth, tag, style))
        : sizeStyle(width, heightAt(width, tag, style) || pixels(tag, style, 'height'))
    const bare = tag
      .replace(/\s(width|height)="[^"]*"/gi, '')
      .replace(/\s?(data-original-)?style="[^"]*"/gi, '')
      .replace(/\s*\/?>$/, '')
    return `${bare} style="${size}"/>`
  }) as Text
}
