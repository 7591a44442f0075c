import DOMPurify from 'dompurify'

const tags =
  'p div span br hr h1 h2 h3 h4 h5 h6 a img b strong i em u s del ins mark small big sub sup font center pre code ' +
  'blockquote section article header footer figure figcaption ul ol li dl dt dd ruby rt rp ' +
  'table caption colgroup col thead tbody tfoot tr th td video audio source'

// No class and no id: the app's style sheet and links could refer to the same names.
const attributes =
  'style href src alt title width height align valign color face size start type colspan rowspan ' +
  'border cellpadding cellspacing controls poster'

// Created with the first text. Code that only imports a component with rich text may run without a document.
let purifier: ReturnType<typeof DOMPurify> | undefined

function createPurifier() {
  const created = DOMPurify(window)
  created.addHook('afterSanitizeAttributes', (element) => {
    if (element.hasAttribute('style')) fitStyle(element as HTMLElement)
    if (element.tagName === 'A') makeExternal(element)
    if (element.tagName === 'P' && element.textContent?.trim()) element.className = 'rich-text-words'
  })
  return created
}

function fitStyle(element: HTMLElement) {
  const inRem = (_: string, units: string) => `${Number(units) / 100}rem`
  element.setAttribute('style', element.getAttribute('style')!.replace(/(-?[\d.]+)rpx/gi, inRem))
  // A part that is fixed to the screen would cover the page.
  if (!/^(|static|relative|absolute)$/.test(element.style.position)) element.style.removeProperty('position')
  if (element.tagName === 'IMG') keepProportions(element)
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

/** Links open outside the app. A link without a full address would open a page of the app, so it loses its address. */
function makeExternal(link: Element) {
  if (!/^(https?|tel|mailto):/i.test(link.getAttribute('href') ?? '')) return link.removeAttribute('href')
  link.setAttribute('target', '_blank')
  link.setAttribute('rel', 'noopener')
}

/** Makes rich text from the server safe: it can't run scripts, and its links can't replace the app. */
export const cleanRichText = (html: string) =>
  (purifier ??= createPurifier()).sanitize(html, {
    ALLOWED_TAGS: ['#text', ...tags.split(' ')],
    ALLOWED_ATTR: attributes.split(' '),
    ALLOW_DATA_ATTR: false,
  })
