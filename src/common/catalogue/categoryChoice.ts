import { computed, reactive, ref, type Ref } from 'vue'
import type { ProductCategory } from '@/common/api/product'
import { listOf } from '@/common/utils/loose'

/** A reload may have shortened the list. If the category is gone, use the first one. */
const atOrFirst = (categories: ProductCategory[], index: number): ProductCategory | undefined =>
  categories[index] ?? categories[0]

/**
 * The user's choice in a `CategoryDrawer`. The sub-category with which the page was opened filters the list, but isn't
 * highlighted.
 */
export function useDrawerChoice(categories: Ref<ProductCategory[]>, openedWith: number) {
  const parentPlace = ref(0)
  const childId = ref<number>()
  const subCateId = ref(openedWith)

  return reactive({
    parent: computed(() => atOrFirst(categories.value, parentPlace.value)),
    childId,
    subCateId,
    /** Shows the children of a category. The list stays filtered as before. */
    highlight(place: number) {
      parentPlace.value = place
      childId.value = undefined
    },
    /** Without a child, the list isn't filtered by sub-category. */
    pick(child?: ProductCategory) {
      childId.value = child?.id
      subCateId.value = child?.id ?? 0
    },
  })
}

/** The user's choice in a `CategoryScroller`: always a category, and one of its children if it has any. */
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
