import { computed, ref } from 'vue'
import type { Loose, Paging } from '@/common/api/records'
import { usePagedList } from '@/common/hooks/usePagedList'
import { listOf, sameId } from '@/common/utils/loose'
import { onPageShow, usePage } from '@/platform/pages'

type Query = Paging & { keyword: string }

interface Options<Category, Row> {
  loadCategories: () => Promise<Category[]>
  /** Loads one page of rows. `category` is undefined if the server has no categories. */
  loadRows: (sent: Query, category?: Category) => Promise<Row[]>
  /** Comes before the server's categories, for example "全部". */
  first?: Category
  /** Tries to load a next page even after one with fewer than 10 rows. */
  endless?: boolean
}

/**
 * A list below a strip of categories. Each time its page is shown, it loads the categories and then the rows. If the categories
 * fail, the list fails. `position` is the index of the chosen category.
 */
export function useCategoryList<Category extends { id: Loose }, Row>({
  loadCategories,
  loadRows,
  first,
  endless,
}: Options<Category, Row>) {
  const leading: Category[] = first ? [first] : []
  const chosen = ref(first?.id)
  const keyword = ref('')
  const { scrollToTop } = usePage()

  /** The index of a category, or 0 if the server no longer has it. */
  const indexIn = (categories: Category[], id?: Loose) =>
    Math.max(
      0,
      categories.findIndex((category) => sameId(category.id, id)),
    )

  async function prepare(): Promise<Category[]> {
    const answer = await loadCategories()
    return answer ? [...leading, ...listOf(answer)] : categories.value
  }

  const list = usePagedList(
    ({ chosen, ...sent }: Query & { chosen?: Loose }, categories: Category[]) =>
      loadRows(sent, categories[indexIn(categories, chosen)]),
    {
      auto: false,
      keepRows: true,
      endless,
      prepare,
      fields: () => ({ chosen: chosen.value, keyword: keyword.value }),
    },
  )
  const categories = computed(() => list.prepared.value ?? leading)

  const position = computed({
    get: () => indexIn(categories.value, chosen.value),
    set(index) {
      if (index === position.value) return
      chosen.value = categories.value[index]?.id
      void reloadFromTop()
    },
  })

  function reloadFromTop() {
    scrollToTop()
    return list.retry()
  }

  function search(text = keyword.value) {
    keyword.value = text
    return reloadFromTop()
  }

  onPageShow(() => void list.retry())

  return { categories, position, keyword, list, search }
}
