import type { Directive } from 'vue'

/** The addresses of the pictures that haven't come near yet. */
const awaited = new WeakMap<Element, string>()
const observers = new WeakMap<Element, IntersectionObserver>()

function observerWithin(scroller: Element) {
  if (!observers.has(scroller)) {
    // a margin widens only the root, and `scrollMargin`, where it is known, the sideways rows within it
    const options = { root: scroller, rootMargin: '75%', scrollMargin: '50%' }
    observers.set(scroller, new IntersectionObserver(loadNear, options))
  }
  return observers.get(scroller)!
}

function loadNear(sightings: IntersectionObserverEntry[], observer: IntersectionObserver) {
  for (const { target, intersectionRatio, isIntersecting = intersectionRatio > 0 } of sightings) {
    if (!isIntersecting) continue
    observer.unobserve(target)
    target.setAttribute('src', awaited.get(target)!)
  }
}

/** A tab or a sheet may scroll a part of its own, whose edge no margin of the page would widen. */
function observerOf(picture: Element) {
  const scroller = 'IntersectionObserver' in window && picture.closest('.overflow-y-auto, .page-scroller')
  return scroller ? observerWithin(scroller) : undefined
}

function show(picture: HTMLImageElement, address?: string) {
  // until it has arrived, and when it never does, there is only its place: some web views would draw a broken one
  picture.style.visibility = 'hidden'
  picture.onload = () => (picture.style.visibility = '')
  picture.removeAttribute('src')

  const observer = observerOf(picture)
  observer?.unobserve(picture)
  awaited.delete(picture)
  if (!address) return
  if (!observer) return picture.setAttribute('src', address)
  awaited.set(picture, address)
  observer.observe(picture)
}

/** Each awaited picture is measured at every frame, even on a covered page, where it would slow the page on top. */
export function watchPictures(page: Element, isSeen: boolean) {
  for (const picture of page.querySelectorAll('img:not([src])')) {
    if (awaited.has(picture)) observerOf(picture)?.[isSeen ? 'observe' : 'unobserve'](picture)
  }
}

/**
 * `<img v-near="address">`, with a size of its own, is fetched when its page has scrolled near it: the oldest web views
 * know no `loading="lazy"`. Not for a picture in a bar that is fixed to the screen.
 */
export const vNear: Directive<HTMLImageElement, string | undefined> = {
  mounted: (picture, { value }) => show(picture, value),
  updated: (picture, { value, oldValue }) => value !== oldValue && show(picture, value),
  // a page that closes keeps its pictures while it slides away
  beforeUnmount: (picture) => observerOf(picture)?.unobserve(picture),
}
