import { onScopeDispose, type Ref } from 'vue'

/** Calls `act` when the user taps outside an element. This happens before the tapped element gets the click. */
export function onTapElsewhere(element: Readonly<Ref<Element | null>>, act: () => unknown) {
  const onClick = ({ target }: Event) => element.value?.contains(target as Node) || act()
  addEventListener('click', onClick, true)
  onScopeDispose(() => removeEventListener('click', onClick, true))
}
