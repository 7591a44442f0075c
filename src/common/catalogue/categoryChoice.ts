import { computed, reactive, ref, type Ref } from 'vue'
import type { ProductCategory } from '@/common/api/product'
import { listOf } from '@/common/utils/loose'

/** A reload may have shortened the list: what is gone gives way to the first. */
const atOrFirst = (categories: ProductCategory[], place: number): ProductCategory | undefined =>
  categories[place] ?? categories[0]

/** What is chosen in a `CategoryDrawer`. The sub-category that a page opens with is in force, but not highlighted. */
export function useDrawerChoice(categories: Ref<ProductCategory[]>, openedWith: number) {
  const parentPlace = ref(0)
  const childId = ref<number>()
  const subCateId = ref(openedWith)

  return reactive({
    parent: computed(() => atOrFirst(categories.value, parentPlace.value)),
    childId,
    subCateId,
    /** Shows its children. The sub-category stays in force. */
    highlight(place: number) {
      parentPlace.value = place
      childId.value = undefined
    },
    /** Without a child, none is in force. */
    pick(child?: ProductCategory) {
      childId.value = child?.id
      subCateId.value = child?.id ?? 0
    },
  })
}

/** What is chosen in a `CategoryScroller`: always a category, and one of its children if it has any. */
export function useScrollerChoice(categories: Ref<ProductCategory[]>) {
  const parentPlace = ref(0)
  const childPlace = ref(0)
  const parent = computed(() => atOrFirst(categories.value, parentPlace.value))

  return reactive({
    parent,
    subCateId: computed(() => atOrFirst(listOf(parent.value?.children), childPlace.value)?.id ?? 0),
    selectParent(place: number) {
      parentPlace.value = place
      childPlace.value = 0
    },
    selectChild(place: number) {
      childPlace.value = place
    },
  })
}
