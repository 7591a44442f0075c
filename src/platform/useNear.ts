import { onBeforeUnmount, onMounted, readonly, ref, type Ref } from 'vue'

const states = new WeakMap<Element, Ref<boolean>>()
const observers = new WeakMap<Element, IntersectionObserver>()

function updateStates(entries: IntersectionObserverEntry[]) {
  for (const { target, intersectionRatio, isIntersecting = intersectionRatio > 0 } of entries) {
    states.get(target)!.value = isIntersecting
  }
}

function observerWithin(root: Element) {
  if (!observers.has(root)) observers.set(root, new IntersectionObserver(updateStates, { root, rootMargin: '50%' }))
  return observers.get(root)!
}

/** Whether the user sees an element or has scrolled near it. It is true until the web view says otherwise. */
export function useNear(element: Readonly<Ref<Element | null>>) {
  const isNear = ref(true)
  let observer: IntersectionObserver | undefined

  onMounted(() => {
    const scroller = 'IntersectionObserver' in window && element.value!.closest('.page-scroller')
    if (!scroller) return
    states.set(element.value!, isNear)
    observer = observerWithin(scroller)
    observer.observe(element.value!)
  })
  onBeforeUnmount(() => observer?.unobserve(element.value!))

  return readonly(isNear)
}
