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
  /** The sub-category with which the page opens. A scroller ignores it. */
  subCateId: number
  /** Filters with the scroller in a college and with the drawer in a shop. In both, the products load after the categories. */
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
 * A list of products with its categories and the user's choices. A choice alone loads nothing: the page calls `load` or `reload`.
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

  // While the list waits for the categories, it shows their state. If they fail, the list has failed.
  const awaitsTree = ref(false)
  const state = computed(() => {
    if (!awaitsTree.value || rows.list.value.length) return rows.state.value
    return tree.loading.value ? 'loading' : 'failed'
  })

  let hasBegun = false
  /** The sort key of the rows that the list shows. */
  let shownKey: Sort['sortType'] = firstSort.sortType

  function loadRows() {
    hasBegun = true
    shownKey = sort.value.sortType
    awaitsTree.value = false
    return rows.retry()
  }

  /** Loads the categories and page 1. */
  function load() {
    awaitsTree.value = !!followsMode
    return Promise.all([tree.run(), followsMode || loadRows()])
  }

  /** Scrolls to the top and loads page 1. Call it after a choice. */
  function reload() {
    page.scrollToTop()
    if (hasBegun) void loadRows()
    // The categories have failed, so load them, too. If only the products loaded, the button "重试" would disappear, and the user
    // couldn't load the categories.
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

  /** While the drawer is open, no sort key is active. When it closes, the first key is. The direction stays. */
  function setDrawer(isOpen: boolean) {
    sort.value = { ...sort.value, sortType: isOpen ? 'choosecat' : 'sort' }
    isDrawerOpen.value = isOpen
  }

  /** Closes the drawer without a choice. The list stays as it is, so the sort bar marks its key again. */
  function leaveDrawer() {
    setDrawer(false)
    if (shownKey !== 'choosecat') sort.value.sortType = shownKey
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
    leaveDrawer,
  }
}
