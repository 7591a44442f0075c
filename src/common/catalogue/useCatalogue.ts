import { computed, ref } from 'vue'
import { apiProductCategory, apiProductList, CategoryKind } from '@/common/api/product'
import { ProductType } from '@/common/api/records'
import { usePagedList } from '@/common/hooks/usePagedList'
import { useRequest } from '@/common/hooks/useRequest'
import { globalStore } from '@/common/store/global_store'
import { listOf } from '@/common/utils/loose'
import { usePage } from '@/platform/pages'
import { useDrawerChoice, useScrollerChoice } from './categoryChoice'
import { firstSort, sortAfter, type Sort, type SortKey } from './sorting'

export interface CatalogueOptions {
  /** The `ProductType` that is listed. */
  type: number
  /** The sub-category that the page opens with. A scroller pays it no heed. */
  subCateId: number
  /** Narrows by the scroller in a college and by the drawer in a shop, and waits for its categories in both. */
  followsMode?: boolean
  onAnswer?: () => void
}

const kinds: Record<number, number> = {
  [ProductType.class]: CategoryKind.class,
  [ProductType.questionBank]: CategoryKind.questionBank,
  [ProductType.bundle]: CategoryKind.bundle,
}

export type Catalogue = ReturnType<typeof useCatalogue>

/**
 * A list of products with its categories, and all that the user has chosen in it. No choice loads by itself:
 * the page says when, by `load` and `reload`.
 */
export function useCatalogue({ type, subCateId: openedWith, followsMode, onAnswer }: CatalogueOptions) {
  const global = globalStore()
  const page = usePage()
  const hasScroller = !!followsMode && global.isCollege
  const hasDrawer = !followsMode || global.isShop

  const tree = useRequest(
    () => apiProductCategory({ product_type: kinds[type] ?? CategoryKind.course }, { mask: !!followsMode }),
    { auto: false, successCallBack: () => followsMode && loadRows() },
  )
  const categories = computed(() => listOf(tree.data.value))

  const keyword = ref('')
  const sort = ref<Sort>({ ...firstSort })
  const isGrid = ref(false)
  const isDrawerOpen = ref(false)
  const drawer = useDrawerChoice(categories, openedWith)
  const scroller = useScrollerChoice(categories)
  const subCateId = computed(() => (hasScroller ? scroller : drawer).subCateId)

  const rows = usePagedList(apiProductList, {
    auto: false,
    keepRows: true,
    endless: true,
    fields: () => ({
      product_type: type,
      ...(followsMode && { cate_id: hasScroller ? scroller.parent?.id : '' }),
      sub_cate_id: subCateId.value,
      keyword: keyword.value,
      ...sort.value,
    }),
    successCallBack: onAnswer,
  })

  // a list that waits for its categories fails with them
  const awaitsTree = ref(false)
  const state = computed(() => {
    if (!awaitsTree.value || rows.list.value.length) return rows.state.value
    return tree.loading.value ? 'loading' : 'failed'
  })

  let hasBegun = false

  function loadRows() {
    hasBegun = true
    awaitsTree.value = false
    return rows.retry()
  }

  /** The categories and page 1. */
  function load() {
    awaitsTree.value = !!followsMode
    return Promise.all([tree.run(), followsMode || loadRows()])
  }

  /** Page 1 after a choice, to be read from its first row. */
  function reload() {
    page.scrollToTop()
    if (hasBegun) void loadRows()
    // rows ahead of the first categories would take "重试" away, and with it the way to them
    else if (!tree.loading.value) void load()
  }

  const thenReload =
    <Choice>(choose: (choice: Choice) => void) =>
    (choice: Choice) => {
      choose(choice)
      reload()
    }

  function sortBy(key: SortKey) {
    sort.value = sortAfter(sort.value, key)
    isDrawerOpen.value = false
  }

  /** The drawer takes the place of the sort key, and gives it back to the first. The direction stays. */
  function setDrawer(isOpen: boolean) {
    sort.value = { ...sort.value, sortType: isOpen ? 'choosecat' : 'sort' }
    isDrawerOpen.value = isOpen
  }

  return {
    /** For `M-PagedList`. */
    list: { ...rows, state, retry: load },
    categories,
    hasScroller,
    hasDrawer,
    keyword,
    sort,
    isGrid,
    isDrawerOpen,
    drawer,
    scroller,
    subCateId,
    load,
    reload,
    thenReload,
    sortBy,
    setDrawer,
  }
}
