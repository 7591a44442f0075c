import { nextTick, watchPostEffect, type Ref } from 'vue'

/** Focuses the field as soon as it exists and `isWanted()` is true. */
export function useFocus(field: Readonly<Ref<HTMLElement | null>>, isWanted: () => boolean) {
  watchPostEffect(() => {
    const target = isWanted() && field.value
    // Wait for the next tick, because a sheet that is opening shows the field only then. Don't scroll, because a page that is
    // sliding in would jump.
    if (target) void nextTick(() => target.focus({ preventScroll: true }))
  })
}
