import { nextTick, watchPostEffect, type Ref } from 'vue'

/** Focuses the field as soon as it exists and `isWanted()` is true. */
export function useFocus(field: Readonly<Ref<HTMLElement | null>>, isWanted: () => boolean) {
  watchPostEffect(() => {
    const target = isWanted() && field.value
    // Wait for the next tick, because a sheet that is opening shows the field only then. An iPhone keeps the field above its keyboard only
    // if the focus may scroll. In browsers without `clip`, the whole app would then jump while a page slides in: see `PageStack`.
    if (target) void nextTick(() => target.focus({ preventScroll: !CSS.supports('overflow', 'clip') }))
  })
}
