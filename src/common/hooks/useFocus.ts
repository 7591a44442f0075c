import { watchPostEffect, type Ref } from 'vue'

/** Puts the cursor into a field as soon as both are there, the field and the wish. */
export function useFocus(field: Readonly<Ref<HTMLElement | null>>, isWanted: () => boolean) {
  watchPostEffect(() => {
    // a page that still slides in would jump to its place
    if (isWanted()) field.value?.focus({ preventScroll: true })
  })
}
