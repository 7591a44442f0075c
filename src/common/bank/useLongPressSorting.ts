import { watch, type Ref } from 'vue'

/** Lets the user sort the rows of a list with a long press and a drag, as soon as the list exists. */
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
      // The browser's own drag and drop doesn't work with a finger.
      forceFallback: true,
      filter: 'button',
      preventOnFilter: false,
      chosenClass: 'shadow-lg',
      ghostClass: 'opacity-30',
      onStart: ({ item }) => (neighbour = item.nextSibling),
      onEnd({ item, oldIndex, newIndex }) {
        // Put the row back. `move` changes the data, and then Vue moves the row itself.
        list.insertBefore(item, neighbour)
        if (oldIndex !== newIndex) move(oldIndex!, newIndex!)
      },
    })
  })
}
