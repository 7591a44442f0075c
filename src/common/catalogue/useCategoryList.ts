import { computed, ref, shallowRef } from 'vue'
import type { Loose, Paging } from '@/common/api/records'
import { useNewest } from '@/common/hooks/useNewest'
import { fullPage, usePagedList } from '@/common/hooks/usePagedList'
import { listOf, sameId } from '@/common/utils/loose'
import { laterRequests } from '@/platform/masked'
import { onPageShow, usePage } from '@/platform/pages'

interface Options<Category, Row> {
  askCategories: () => Promise<Category[]>
  /** Asks for one page. There is no category where the server has none. */
  askRows: (sent: Paging & { keyword: string }, category?: Category) => Promise<Row[]>
  /** Stands before the server's categories, as "全部" does. */
  first?: Category
  /** Asks for a next page even after a short one. */
  endless?: boolean
  /** Stays as it is when its page is shown again, once it is longer than page 1: the user finds his place. */
  keepsPlace?: boolean
}

/**
 * A list under a strip of categories, loaded from page 1 at every show of its page, unless it keeps its place. The
 * categories are asked for before every page, so their failure is the list's. `position` is for the strip.
 */
export function useCategoryList<Category extends { id: Loose }, Row>({
  askCategories,
  askRows,
  first,
  endless,
  keepsPlace,
}: Options<Category, Row>) {
  const leading: Category[] = first ? [first] : []
  const categories = shallowRef(leading)
  const chosen = ref(first?.id)
  const keyword = ref('')
  const { scrollToTop } = usePage()

  /** The chosen category's. One that is gone gives way to the first. */
  const position = computed({
    get: () =>
      Math.max(
        0,
        categories.value.findIndex(({ id }) => sameId(id, chosen.value)),
      ),
    set(place) {
      if (place === position.value) return
      chosen.value = categories.value[place]?.id
      void beginAnew()
    },
  })
  const category = () => categories.value[position.value]

  const newest = useNewest()

  async function askBoth({ page, limit, keyword }: Paging & { keyword: string }) {
    const isNewest = newest()
    const before = category()
    const goOn = laterRequests()
    const answer = await askCategories()
    if (!isNewest()) return []
    if (answer) categories.value = [...leading, ...listOf(answer)]
    if (page === 1 || category()?.id === before?.id) return goOn(() => askRows({ page, limit, keyword }, category()))
    // a next page of another category would continue rows that aren't its own
    void beginAnew()
    return []
  }

  const list = usePagedList(askBoth, {
    auto: false,
    keepRows: true,
    endless,
    fields: () => ({ chosen: chosen.value, keyword: keyword.value }),
  })

  function beginAnew() {
    scrollToTop()
    return list.retry()
  }

  function search(text = keyword.value) {
    keyword.value = text
    return beginAnew()
  }

  onPageShow(() => {
    const isLong = list.list.value.length > fullPage || list.moreLoading.value
    if (!keepsPlace || !isLong) void list.retry()
  })

  return { categories, position, keyword, list, search }
}
