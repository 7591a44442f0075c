import DOMPurify from 'dompurify'

const tags =
  'p div span br hr h1 h2 h3 h4 h5 h6 a img b strong i em u s del ins mark small big sub sup font center pre code ' +
  'blockquote section article header footer figure figcaption ul ol li dl dt dd ruby rt rp ' +
  'table caption colgroup col thead tbody tfoot tr th td video audio source'

// no class and no id: they would mean something to the app's own style sheet and addresses
const attributes =
  'style href src alt title width height align valign color face size start type colspan rowspan ' +
  'border cellpadding cellspacing controls poster'

// made with the first text, so that what only imports a component with rich text runs without a document
let purifier: ReturnType<typeof DOMPurify> | undefined

function createPurifier() {
  const created = DOMPurify(window)
  created.addHook('afterSanitizeAttributes', (element) => {
    if (element.hasAttribute('style')) fitStyle(element as HTMLElement)
    if (element.tagName === 'A') leadOutside(element)
    if (element.tagName === 'P' && element.textContent?.trim()) element.className = 'rich-text-words'
  })
  return created
}

function fitStyle(element: HTMLElement) {
  const inRem = (_: string, units: string) => `${Number(units) / 100}rem`
  element.setAttribute('style', element.getAttribute('style')!.replace(/(-?[\d.]+)rpx/gi, inRem))
  // what is fixed to the screen would lie over the page
  if (!/^(|static|relative|absolute)$/.test(element.style.position)) element.style.removeProperty('position')
  if (element.tagName === 'IMG') keepProportions(element)
}

/** A picture that the page is too narrow for keeps its shape, and from the start its place where the web view can. */
function keepProportions({ style }: HTMLElement) {
  const { width, height } = style
  const unit = (length: string) => length.replace(/[\d.]+/, '')
  if (!width || !height || unit(width) !== unit(height)) return
  style.height = 'auto'
  style.setProperty('aspect-ratio', `${parseFloat(width)} / ${parseFloat(height)}`)
}

/** Links open beside the app. What has no full address would lead to a page of the app itself. */
function leadOutside(link: Element) {
  if (!/^(https?|tel|mailto):/i.test(link.getAttribute('href') ?? '')) return link.removeAttribute('href')
  link.setAttribute('target', '_blank')
  link.setAttribute('rel', 'noopener')
}

/** Rich text of the server as it may stand in a page: nothing in it runs, and its links leave the app where it is. */
export const cleanRichText = (html: string) =>
  (purifier ??= createPurifier()).sanitize(html, {
    ALLOWED_TAGS: ['#text', ...tags.split(' ')],
    ALLOWED_ATTR: attributes.split(' '),
    ALLOW_DATA_ATTR: false,
  })
