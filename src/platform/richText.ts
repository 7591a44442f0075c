import DOMPurify from 'dompurify'

const tags =
  'p div span br hr h1 h2 h3 h4 h5 h6 a img b strong i em u s strike del ins mark small big sub sup font center pre code ' +
  'fieldset blockquote section article header footer figure figcaption ul ol li dl dt dd ruby rt rp ' +
  'table caption colgroup col thead tbody tfoot tr th td video audio source'

// No class and no id: the app's style sheet and links could refer to the same names.
const attributes =
  'style href src alt title width height align valign color bgcolor face size start type value colspan rowspan ' +
  'border cellpadding cellspacing controls poster'

// Created with the first text. Code that only imports a component with rich text may run without a document.
let purifier: ReturnType<typeof DOMPurify> | undefined

function createPurifier() {
  const created = DOMPurify(window)
  created.addHook('afterSanitizeAttributes', (element) => {
    if (element.hasAttribute('style')) fitStyle(element as HTMLElement)
    if (element.tagName === 'OL') keepNumbering(element as HTMLOListElement)
    if (element.tagName === 'A') makeExternal(element)
    if (element.tagName === 'P' && element.textContent?.trim()) element.className = 'rich-text-words'
  })
  return created
}

function fitStyle(element: HTMLElement) {
  element.setAttribute('style', element.getAttribute('style')!.replace(/(-?[\d.]+)(rem|rpx)\b/gi, convertLength))
  if (element.tagName === 'IMG') keepProportions(element)
  else if (element.textContent?.trim()) keepReadable(element)
  keepInText(element)
}

/** In the tenant's editor, a `rem` is 16 pixels. In the app, it depends on the screen's width. */
const convertLength = (_: string, length: string, unit: string) =>
  unit.toLowerCase() === 'rem' ? `${Number(length) * 16}px` : `${Number(length) / 100}rem`

/** Lets a text wrap and grow, because it needs more lines on a phone than in the tenant's editor. */
function keepReadable({ style, tagName }: HTMLElement) {
  // Texts that are hidden from the eye are 0 or 1 pixels high.
  if (parseFloat(style.height) > 1) {
    style.minHeight = style.height
    style.height = ''
  }
  // Word writes such values. They would cut off the lower part of the last line, or the first letters of each line.
  if (/^(0|1|100%)$/.test(style.lineHeight)) style.lineHeight = ''
  if (parseFloat(style.marginLeft) < 0) style.marginLeft = ''
  // Tables scroll sideways, so their cells may keep long lines. If lines with an absolute position wrapped, they would cover each other.
  if (/^T[DH]$/.test(tagName) || style.position === 'absolute') return
  if (style.whiteSpace === 'nowrap') style.whiteSpace = 'normal'
  if (style.whiteSpace === 'pre') style.whiteSpace = 'pre-wrap'
}

function keepInText({ style, parentElement }: HTMLElement) {
  // A part that is fixed to the screen would cover the page.
  if (!/^(|static|relative|absolute)$/.test(style.position)) style.removeProperty('position')
  // Word gives diagrams a place on its sheet of paper. On a phone, they would cover the text or lie outside the screen.
  if (style.position === 'absolute' && !parentElement?.closest('[style*=relative]')) {
    style.position = style.margin = ''
    style.display = 'block'
  }
  // Word lowers formulas in this way, but the line doesn't grow with them: their lower half would be cut off.
  if (style.position === 'relative' && style.top) {
    style.verticalAlign = style.top.startsWith('-') ? style.top.slice(1) : `-${style.top}`
    style.top = ''
  }
}

/**
 * If a picture is wider than the page, it shrinks but keeps its proportions. If the web view supports `aspect-ratio`,
 * the picture's place is kept free while it loads.
 */
function keepProportions({ style }: HTMLElement) {
  const { width, height } = style
  const unit = (length: string) => length.replace(/[\d.]+/, '')
  if (!width || !height || unit(width) !== unit(height)) return
  style.height = 'auto'
  style.setProperty('aspect-ratio', `${parseFloat(width)} / ${parseFloat(height)}`)
}

/** The app's style sheet sets the kind of numbers, so the attribute alone has no effect. */
function keepNumbering({ style, type }: HTMLOListElement) {
  const kinds: Record<string, string> = { a: 'lower-alpha', A: 'upper-alpha', i: 'lower-roman', I: 'upper-roman' }
  if (kinds[type]) style.listStyleType = kinds[type]
}

/** Links open outside the app. A link without a full address would open a page of the app, so it loses its address. */
function makeExternal(link: Element) {
  if (!/^(https?|tel|mailto):/i.test(link.getAttribute('href') ?? '')) return link.removeAttribute('href')
  link.setAttribute('target', '_blank')
  link.setAttribute('rel', 'noopener')
}

/** Matches a "<" that begins no tag. A tag ends after its name or some words, or has an attribute. */
const loneSign = /<(?![!?]|\/?[a-z][\w:-]*(\s+[\w-]+)*\s*\/?>|[a-z][\w:-]*\s+[a-z][\w:-]*\s*=|[a-z][^<>]*=\s*["'])/gi

/**
 * Texts from plain fields and imported tables aren't escaped. In "若a<b，则…" the browser would take all that follows for a tag, and in
 * "按<Enter>键" one word.
 */
function escapeSigns(text: string) {
  const hasTags = /<(\/[a-z]|!--|(p|br|hr|img)\b)/i.test(text)
  return text.replace(hasTags ? loneSign : /</g, '&lt;')
}

/** In rich text, line breaks mean nothing. A text that has only pictures and simple tags comes from a plain field. */
function keepLines(text: string) {
  const lines = text.trim()
  const isPlain = !/<(?!img\b|\/?(b|i|u|sub|sup|strong|em)>)/i.test(lines)
  return isPlain && lines.includes('\n') ? `<div style="white-space: pre-line">${lines}</div>` : text
}

/** Editors write `&nbsp;` between all words. The lines of an English text would then end within words. */
const breakBetweenWords = (text: string) => text.replace(/([^\s>;])(&nbsp;|\u00a0)(?=[^\s<&])/g, '$1 ')

/** Makes rich text from the server safe: it can't run scripts, and its links can't replace the app. */
export const cleanRichText = (html: string) =>
  (purifier ??= createPurifier()).sanitize(breakBetweenWords(keepLines(escapeSigns(html))), {
    ALLOWED_TAGS: ['#text', ...tags.split(' ')],
    ALLOWED_ATTR: attributes.split(' '),
    ALLOW_DATA_ATTR: false,
  })
