import { nextTick, watchPostEffect, type Ref } from 'vue'

/** Puts the cursor into a field as soon as both are there, the field and the wish. */
export function useFocus(field: Readonly<Ref<HTMLElement | null>>, isWanted: () => boolean) {
  watchPostEffect(() => {
    const target = isWanted() && field.value
    // a sheet that opens with the wish shows the field a moment later, and a page that slides in must not jump to it
    if (target) void nextTick(() => target.focus({ preventScroll: true }))
  })
}
