import { onScopeDispose, ref, shallowRef, watch } from 'vue'
import type { Paging } from '@/common/api/records'
import { usePagedList } from '@/common/hooks/usePagedList'
import { listOf } from '@/common/utils/loose'
import { onPageShow, usePage } from '@/platform/pages'

interface Options<Category, Row> {
  askCategories: () => Promise<Category[]>
  /** Asks for one page. There is no category where the server has none at the chosen position. */
  askRows: (sent: Paging & { keyword: string }, category?: Category) => Promise<Row[]>
  /** Stands before the server's categories, as "全部" does. */
  first?: Category
  /** Asks for a next page even after a short one. */
  endless?: boolean
}

/**
 * A list under a strip of categories, loaded from page 1 at every show of its page. The categories are asked for before
 * every page, so their failure is the list's. `position` is for the strip; `keyword` is sent as it stands.
 */
export function useCategoryList<Category, Row>({ askCategories, askRows, first, endless }: Options<Category, Row>) {
  const leading: Category[] = first ? [first] : []
  const categories = shallowRef(leading)
  const position = ref(0)
  const keyword = ref('')
  const { scrollToTop } = usePage()

  let latest = 0
  onScopeDispose(() => latest++)

  async function askBoth({ position, ...sent }: Paging & { position: number; keyword: string }) {
    const own = ++latest
    const answer = await askCategories()
    if (own !== latest) return []
    if (answer) categories.value = [...leading, ...listOf(answer)]
    return askRows(sent, categories.value[position])
  }

  const list = usePagedList(askBoth, {
    auto: false,
    keepRows: true,
    endless,
    fields: () => ({ position: position.value, keyword: keyword.value }),
  })

  function beginAnew() {
    scrollToTop()
    return list.retry()
  }

  function search(text: string) {
    keyword.value = text
    return beginAnew()
  }

  watch(position, beginAnew)
  onPageShow(list.retry)

  return { categories, position, keyword, list, search }
}
