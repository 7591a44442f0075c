import { computed, ref, shallowRef } from 'vue'
import type { Loose, Paging } from '@/common/api/records'
import { useNewest } from '@/common/hooks/useNewest'
import { fullPage, usePagedList } from '@/common/hooks/usePagedList'
import { listOf, sameId } from '@/common/utils/loose'
import { laterRequests } from '@/platform/masked'
import { onPageShow, usePage } from '@/platform/pages'

interface Options<Category, Row> {
  loadCategories: () => Promise<Category[]>
  /** Loads one page of rows. `category` is undefined if the server has no categories. */
  loadRows: (sent: Paging & { keyword: string }, category?: Category) => Promise<Row[]>
  /** Comes before the server's categories, for example "全部". */
  first?: Category
  /** Tries to load a next page even after one with fewer than 10 rows. */
  endless?: boolean
  /**
   * Doesn't reload when its page is shown again and the list has more than one page, so that the user finds the row where they
   * were.
   */
  keepsPlace?: boolean
}

/**
 * A list below a strip of categories. It loads page 1 each time its page is shown, unless `keepsPlace` prevents that. The
 * categories load before every page of rows: if they fail, the list fails. `position` is the index of the chosen category.
 */
export function useCategoryList<Category extends { id: Loose }, Row>({
  loadCategories,
  loadRows,
  first,
  endless,
  keepsPlace,
}: Options<Category, Row>) {
  const leading: Category[] = first ? [first] : []
  const categories = shallowRef(leading)
  const chosen = ref(first?.id)
  const keyword = ref('')
  const { scrollToTop } = usePage()

  /** The index of the chosen category, or 0 if that is gone. */
  const position = computed({
    get: () =>
      Math.max(
        0,
        categories.value.findIndex(({ id }) => sameId(id, chosen.value)),
      ),
    set(place) {
      if (place === position.value) return
      chosen.value = categories.value[place]?.id
      void reloadFromTop()
    },
  })
  const category = () => categories.value[position.value]

  const newest = useNewest()

  async function loadBoth({ page, limit, keyword }: Paging & { keyword: string }) {
    const isNewest = newest()
    const before = category()
    const goOn = laterRequests()
    const answer = await loadCategories()
    if (!isNewest()) return []
    if (answer) categories.value = [...leading, ...listOf(answer)]
    if (page === 1 || category()?.id === before?.id) return goOn(() => loadRows({ page, limit, keyword }, category()))
    // The chosen category is gone. Load page 1 of the first category, because its next page would follow rows of the old one.
    void reloadFromTop()
    return []
  }

  const list = usePagedList(loadBoth, {
    auto: false,
    keepRows: true,
    endless,
    fields: () => ({ chosen: chosen.value, keyword: keyword.value }),
  })

  function reloadFromTop() {
    scrollToTop()
    return list.retry()
  }

  function search(text = keyword.value) {
    keyword.value = text
    return reloadFromTop()
  }

  onPageShow(() => {
    const isLong = list.list.value.length > fullPage || list.moreLoading.value
    if (!keepsPlace || !isLong) void list.retry()
  })

  return { categories, position, keyword, list, search }
}
