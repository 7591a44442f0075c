const isTooWide = (part: Element) => part.clientWidth > 1 && part.scrollWidth > part.clientWidth

/** Decorations and formulas would fall to pieces. A formula allows no new lines, and has no words. */
function keepsShape(part: Element) {
  const text = getComputedStyle(part).whiteSpace === 'nowrap' ? /<img|>[^<]{7}/ : /<img|>\s*[^<\s]/
  return !text.test(part.outerHTML)
}

/** The parts that stick out to the right, but not those that scroll or belong to a formula or a diagram. */
function partsBeyond(right: number, parent: Element): HTMLElement[] {
  const parts = Array.from(parent.children as HTMLCollectionOf<HTMLElement>)
  const isBeyond = (part: Element) => part.getBoundingClientRect().right > right + 1
  const hasPlace = (part: Element) => getComputedStyle(part).position === 'absolute'
  // If only some labels of a diagram stick out, they must keep their place. Otherwise, they would cover the others.
  const isDiagram = parts.some((part) => hasPlace(part) && !isBeyond(part) && !keepsShape(part))
  return parts.flatMap((part) => {
    const scrolls = /auto|scroll/.test(getComputedStyle(part).overflowX)
    const sticksOut = isBeyond(part) || (!scrolls && isTooWide(part))
    if (sticksOut && (keepsShape(part) || (isDiagram && hasPlace(part)))) return []
    return [...(sticksOut ? [part] : []), ...(scrolls ? [] : partsBeyond(right, part))]
  })
}

/** The style that lets a part wrap. If it is still too wide after that, its columns go below each other. */
function narrowStyle(part: HTMLElement, isStillTooWide: boolean): Partial<CSSStyleDeclaration> {
  const { whiteSpace, position } = getComputedStyle(part)
  return {
    maxWidth: '100%',
    overflowWrap: 'break-word',
    // Two pictures side by side go below each other. Otherwise, the second would shrink to the room that the first leaves.
    ...(part.tagName !== 'IMG' && { minWidth: '0' }),
    ...(whiteSpace === 'nowrap' && { whiteSpace: 'normal' }),
    ...(whiteSpace === 'pre' && { whiteSpace: 'pre-wrap' }),
    ...(position === 'absolute' && { position: 'static', display: 'block', margin: '0', transform: 'none' }),
    ...(isStillTooWide && { width: 'auto', flexWrap: 'wrap', gridTemplateColumns: 'auto' }),
  }
}

/** Parts that begin to the left of the text would lose their first letters, because the user can't scroll there. */
function keepBeginnings(text: HTMLElement) {
  const { left } = text.getBoundingClientRect()
  const indented = Array.from(text.querySelectorAll<HTMLElement>('[style*=margin]')).filter(
    ({ style }) => parseFloat(style.marginLeft) < 0,
  )
  const cut = indented.filter((part) => part.getBoundingClientRect().left < left - 1)
  for (const { style } of cut) style.marginLeft = '0'
}

const hidesLines = (part: Element) => part.clientHeight > 1 && part.scrollHeight > part.clientHeight + 10

/** Lets parts with a fixed height grow if they hide lines here, but not on a wide screen. */
function growParts(text: HTMLElement) {
  const parts = Array.from(text.querySelectorAll<HTMLElement>('[style*=height]'))
  const tooSmall = parts.filter((part) => part.style.height && hidesLines(part))
  if (!tooSmall.length) return
  // Without the height, the page would become shorter for a moment, and could scroll up. The letters of a large phone are larger than
  // those in the editor, so the lines would be longer.
  Object.assign(text.style, { height: `${text.offsetHeight}px`, minWidth: '2000px', fontSize: '15px' })
  const enoughOnWideScreen = tooSmall.filter((part) => !hidesLines(part))
  Object.assign(text.style, { height: '', minWidth: '', fontSize: '' })
  for (const { style } of enoughOnWideScreen) Object.assign(style, { minHeight: style.height, height: 'auto' })
}

/** Word gives pictures a place on its sheet of paper. If a part lies below the last line, it would be cut off. */
function keepEnd(text: HTMLElement) {
  // An excerpt hides its other lines on purpose.
  const isExcerpt = () => getComputedStyle(text).webkitLineClamp !== 'none'
  if (hidesLines(text) && !isExcerpt()) text.style.minHeight = `${text.scrollHeight}px`
}

/** A text in a hidden sheet has no width. Old web views don't tell when it appears, so there it scrolls sideways. */
function fitWhenShown(text: HTMLElement) {
  if (!window.ResizeObserver) return
  const observer = new ResizeObserver(() => {
    if (!text.clientWidth) return
    observer.disconnect()
    fitText(text)
  })
  observer.observe(text)
}

/** Changes the parts of a text that don't fit on the phone. All others look as in the tenant's editor. What is still too wide scrolls. */
export function fitText(text: HTMLElement) {
  if (!text.clientWidth) return fitWhenShown(text)
  // `keepEnd` may have set it for an earlier text.
  text.style.minHeight = ''
  const boxes = [text, ...Array.from(text.querySelectorAll('[style*=hidden]'))]
  for (let i = 0; i < 2 && boxes.some(isTooWide); i++) {
    const parts = partsBeyond(text.getBoundingClientRect().right, text)
    // Read all before the first change. Otherwise the browser computes all styles again for each part.
    const styles = parts.map((part) => narrowStyle(part, i > 0))
    parts.forEach(({ style }, at) => Object.assign(style, styles[at]))
  }
  keepBeginnings(text)
  growParts(text)
  keepEnd(text)
}
