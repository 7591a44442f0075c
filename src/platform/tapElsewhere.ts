import { onScopeDispose, type Ref } from 'vue'

/** Tells of a tap anywhere outside an element, before what was tapped learns of it. */
export function onTapElsewhere(element: Readonly<Ref<Element | null>>, act: () => unknown) {
  const look = ({ target }: Event) => element.value?.contains(target as Node) || act()
  addEventListener('click', look, true)
  onScopeDispose(() => removeEventListener('click', look, true))
}
