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

function show(picture: HTMLImageElement, address?: string) {
  // until it has arrived, and when it never does, there is only its place: some web views would draw a broken one
  picture.style.visibility = 'hidden'
  picture.onload = () => (picture.style.visibility = '')
  picture.removeAttribute('src')

  // a tab or a sheet may scroll a part of its own, whose edge no margin of the page would widen
  const scroller = 'IntersectionObserver' in window && picture.closest('.overflow-y-auto, .page-scroller')
  if (scroller) observerWithin(scroller).unobserve(picture)
  if (!address) return
  if (!scroller) return picture.setAttribute('src', address)
  awaited.set(picture, address)
  observerWithin(scroller).observe(picture)
}

/**
 * `<img v-near="address">`, with a size of its own, is fetched when its page has scrolled near it: the oldest web views
 * know no `loading="lazy"`. Not for a picture in a bar that is fixed to the screen.
 */
export const vNear: Directive<HTMLImageElement, string | undefined> = {
  mounted: (picture, { value }) => show(picture, value),
  updated: (picture, { value, oldValue }) => value !== oldValue && show(picture, value),
  beforeUnmount: (picture) => show(picture),
}
