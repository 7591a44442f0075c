import { computed, ref, watch } from 'vue'
import { apiIndexGetAllType } from '@/common/api/indexFamily'
import { apiProductList, type ProductListQuery } from '@/common/api/product'
import { usePagedList } from '@/common/hooks/usePagedList'
import { useRequest } from '@/common/hooks/useRequest'
import { listOf } from '@/common/utils/loose'
import { usePage } from '@/platform/pages'

/** Searches one type of product at a time. Nothing is searched until the types have loaded. */
export function useProductSearch(onSearch: (keyword: string) => void) {
  const keyword = ref('')
  const position = ref(0)
  const searched = ref(false)
  const { scrollToTop } = usePage()

  const typeRequest = useRequest(apiIndexGetAllType, { successCallBack: () => types.value.length && results.retry() })
  const types = computed(() => listOf(typeRequest.data.value))

  // Before the first search, the history covers the results. The user isn't waiting for them, so no mask is needed.
  const results = usePagedList((sent: ProductListQuery) => apiProductList(sent, { mask: searched.value }), {
    auto: false,
    keepRows: true,
    endless: true,
    fields: (): ProductListQuery => ({ keyword: keyword.value, product_type: types.value[position.value]?.state }),
  })

  function runSearch() {
    if (!types.value.length) return
    // The rows behind the history belong to no keyword. Remove them, or they would look like results for this one.
    if (!searched.value && keyword.value) results.list.value = []
    searched.value = true
    scrollToTop()
    void results.retry()
    onSearch(keyword.value)
  }

  watch(position, runSearch)

  return { keyword, typeRequest, types, position, searched, results, runSearch }
}
