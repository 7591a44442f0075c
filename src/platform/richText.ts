import { Capacitor } from '@capacitor/core'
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
    if (element.hasAttribute('src')) element.setAttribute('src', loadable(element.getAttribute('src')!))
    if (element.hasAttribute('style')) fitStyle(element as HTMLElement)
    if (element.tagName === 'OL') keepNumbering(element as HTMLOListElement)
    if (element.tagName === 'A') makeExternal(element)
    // Without this, iPhones play the video in full screen.
    if (element.tagName === 'VIDEO') element.setAttribute('playsinline', '')
    if (hasWords(element)) element.className = 'rich-text-words'
  })
  return created
}

/**
 * Texts from other web pages have pictures at "//…" and "http://…". The installed app can't load them: iPhones look for the first ones
 * in the app itself, and phones refuse the others.
 */
const loadable = (address: string) =>
  Capacitor.isNativePlatform() ? address.replace(/^(http:)?\/\//i, 'https://') : address

/** Whether the element is a paragraph with any text, or a cell with more than a number or a name. */
const hasWords = ({ tagName, textContent }: Element) =>
  (tagName === 'P' && !!textContent!.trim()) || (tagName === 'TD' && textContent!.trim().length > 4)

function fitStyle(element: HTMLElement) {
  const { style } = element
  element.setAttribute('style', element.getAttribute('style')!.replace(/(-?[\d.]+)(rem|rpx)\b/gi, convertLength))
  // A part that is fixed to the screen would cover the page.
  if (!/^(|static|relative|absolute)$/.test(style.position)) style.removeProperty('position')
  if (style.position !== 'absolute') keepRoom(style)
  // Some editors let each cell break its words. In a narrow column, "2580" would read "25" and "80". Only long addresses need it.
  const breaksWords = element.tagName === 'TD' && style.wordBreak === 'break-all'
  if (breaksWords && !/[!-~]{15}/.test(element.textContent!)) style.wordBreak = ''
  if (element.tagName === 'IMG') keepProportions(element)
  else if (isLoweredPicture(element)) raiseLine(style)
}

/** In the tenant's editor, a `rem` is 16 pixels. In the app, it depends on the screen's width. */
const convertLength = (_: string, length: string, unit: string) =>
  unit.toLowerCase() === 'rem' ? `${Number(length) * 16}px` : `${Number(length) / 100}rem`

/** How many pixels of the tenant's editor the units of an indent have. */
const pixelsPer: Record<string, number> = { px: 1, pt: 4 / 3, em: 16 }

/** Signatures often have an indent that puts them on the right in the editor. It would leave no room for them on a phone. */
function keepRoom(style: CSSStyleDeclaration) {
  for (const side of ['marginLeft', 'paddingLeft', 'textIndent'] as const) {
    const indent = parseFloat(style[side]) * (pixelsPer[style[side].slice(-2)] ?? 0)
    if (indent > 150) style[side] = `${(100 * indent) / 750}%`
  }
}

const isLoweredPicture = (element: HTMLElement) =>
  element.tagName === 'SPAN' && element.style.top && !element.textContent!.trim() && element.querySelector('img')

/** Word lowers formulas in this way, but the line doesn't grow with them: they would cover the next line. */
function raiseLine(style: CSSStyleDeclaration) {
  style.verticalAlign = style.top.startsWith('-') ? style.top.slice(1) : `-${style.top}`
  style.top = ''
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

/** Matches tags that can't be part of a formula. In "a<b ", the "b" is a number, so tags with one letter are left out. */
const longTags = `(${tags.match(/\w{2,}/g)!.join('|')}|input)[\\s/>]`
const anyTag = new RegExp(`<(/|!--|p\\b|${longTags})`, 'i')
/** Matches a "<" that begins no tag. A tag ends after its name, or has an attribute. */
const loneSign = new RegExp(
  `<(?![!?/]|${longTags}|[a-z][\\w:-]*(\\s*/?>|\\s+[a-z][\\w:-]*\\s*=|\\s[^<>]*=\\s*["']))`,
  'gi',
)

/**
 * Texts from plain fields and imported tables aren't escaped. In "若a<b，则…" the browser would take all that follows for a tag, and in
 * "按<Enter>键" one word.
 */
const escapeSigns = (text: string) => text.replace(anyTag.test(text) ? loneSign : /</g, '&lt;')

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
