import type { Directive } from 'vue'

/** The addresses of the pictures that aren't loaded yet, because the user hasn't scrolled near them. */
const pendingAddresses = new WeakMap<Element, string>()
const observers = new WeakMap<Element, IntersectionObserver>()

function observerWithin(scroller: Element) {
  if (!observers.has(scroller)) {
    // `rootMargin` extends the scroller, and `scrollMargin`, in newer web views, the rows in it that scroll sideways.
    const options = { root: scroller, rootMargin: '75%', scrollMargin: '50%' }
    observers.set(scroller, new IntersectionObserver(loadNear, options))
  }
  return observers.get(scroller)!
}

function loadNear(entries: IntersectionObserverEntry[], observer: IntersectionObserver) {
  for (const { target, intersectionRatio, isIntersecting = intersectionRatio > 0 } of entries) {
    if (!isIntersecting) continue
    observer.unobserve(target)
    target.setAttribute('src', pendingAddresses.get(target)!)
  }
}

/** The nearest scroller may be a tab or a sheet. The margin of the page's scroller wouldn't extend it. */
function observerOf(picture: Element) {
  const scroller = 'IntersectionObserver' in window && picture.closest('.overflow-y-auto, .page-scroller')
  return scroller ? observerWithin(scroller) : undefined
}

function show(picture: HTMLImageElement, address?: string) {
  // Hide the picture until it has loaded. Some web views would draw a broken picture before that, or if loading fails.
  picture.style.visibility = 'hidden'
  picture.onload = () => (picture.style.visibility = '')
  picture.removeAttribute('src')

  const observer = observerOf(picture)
  observer?.unobserve(picture)
  pendingAddresses.delete(picture)
  if (!address) return
  if (!observer) return picture.setAttribute('src', address)
  pendingAddresses.set(picture, address)
  observer.observe(picture)
}

/** Observed pictures are measured at every frame. On a covered page, that would slow down the page on top. */
export function watchPictures(page: Element, isSeen: boolean) {
  for (const picture of page.querySelectorAll('img:not([src])')) {
    if (pendingAddresses.has(picture)) observerOf(picture)?.[isSeen ? 'observe' : 'unobserve'](picture)
  }
}

/**
 * `<img v-near="address">` loads the picture when the user scrolls near it, because the oldest web views don't support
 * `loading="lazy"`. The picture needs a fixed size. Don't use this in a bar that is fixed to the screen.
 */
export const vNear: Directive<HTMLImageElement, string | undefined> = {
  mounted: (picture, { value }) => show(picture, value),
  updated: (picture, { value, oldValue }) => value !== oldValue && show(picture, value),
  // Only stop observing the picture. It must stay visible while its page slides away.
  beforeUnmount: (picture) => observerOf(picture)?.unobserve(picture),
}
