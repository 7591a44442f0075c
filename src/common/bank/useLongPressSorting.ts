import { watch, type Ref } from 'vue'

/** Lets the rows of a list be sorted by a long press and a drag, from when the list is there. */
export function useLongPressSorting(rows: Readonly<Ref<HTMLElement | null>>, move: (from: number, to: number) => void) {
  watch(rows, async (list, _, onCleanup) => {
    if (!list) return
    let sorting: { destroy(): void } | undefined = undefined
    onCleanup(() => sorting?.destroy())
    const { default: Sortable } = await import('sortablejs')
    if (rows.value !== list) return

    let neighbour: Node | null
    sorting = Sortable.create(list, {
      delay: 300,
      touchStartThreshold: 6,
      animation: 200,
      // the browser's own dragging knows no finger
      forceFallback: true,
      filter: 'button',
      preventOnFilter: false,
      chosenClass: 'shadow-lg',
      ghostClass: 'opacity-30',
      onStart: ({ item }) => (neighbour = item.nextSibling),
      onEnd({ item, oldIndex, newIndex }) {
        // Vue moves the row itself, and expects it where it left it
        list.insertBefore(item, neighbour)
        if (oldIndex !== newIndex) move(oldIndex!, newIndex!)
      },
    })
  })
}
