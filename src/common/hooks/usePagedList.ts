import { onScopeDispose, ref, watch, type Ref, type WatchSource } from 'vue'
import { orRefused } from '@/common/api/request'
import { unseen } from '@/platform/errors'

/** A page with fewer rows is the last one. */
const fullPage = 10

interface Options<Answer, Row, Sent> {
  /** Loads page 1 at creation. */
  auto?: boolean
  /** The list's request fields, until a refresh brings others. */
  defaultParam?: Partial<Sent>
  /** A change of any of these reloads from page 1. */
  watchRefresh?: (WatchSource | object)[]
  pageKey?: string
  sizeKey?: string
  limit?: number
  /** Leaves the old rows in place until a refresh has its answer. */
  keepRows?: boolean
  /** Asks for a next page even after a short one. */
  endless?: boolean
  /** Takes the rows out of an answer that isn't a plain list. */
  transform?: (answer: Answer) => Row[]
  beforeCallBack?: () => void
  successCallBack?: (list: Row[]) => void
  onError?: (message: string) => void
  completeCallBack?: (list: Row[]) => void
}

/** Loads a list page by page: `refresh` from the top, `run` for the next page. */
export function usePagedList<Answer, Row = Answer extends (infer Each)[] ? Each : never, Sent = any>(
  endpoint: (sent: Sent) => Promise<Answer>,
  {
    auto = true,
    defaultParam = {},
    watchRefresh = [],
    pageKey = 'page',
    sizeKey = 'limit',
    limit = 10,
    keepRows = false,
    endless = false,
    transform = (answer) => answer as unknown as Row[],
    beforeCallBack,
    successCallBack,
    onError,
    completeCallBack,
  }: Options<Answer, Row, Sent> = {},
) {
  const list = ref([]) as Ref<Row[]>
  const page = ref(1)
  const isMore = ref(true)
  const moreLoading = ref(false)
  const error = ref<string | false>(false)

  let param = defaultParam
  /** The fields that the rows in the list were asked for with. */
  let listedParam = param
  let pagesLoaded = 0
  let loading = false
  // a refresh, or the closing of the page, overtakes the load under way: its rows belong to a list that is gone
  let latest = 0

  async function loadNext() {
    const own = ++latest
    loading = true
    page.value = pagesLoaded + 1
    try {
      beforeCallBack?.()
      const answer = await orRefused(endpoint({ [pageKey]: page.value, [sizeKey]: limit, ...param } as Sent))
      if (own !== latest) return
      const rows = (answer && transform(answer)) || []
      list.value = pagesLoaded++ ? [...list.value, ...rows] : rows
      listedParam = param
      if (rows.length < fullPage && !endless) isMore.value = false
      successCallBack?.(list.value)
    } catch (failure) {
      if (own !== latest) return
      page.value = pagesLoaded || 1
      error.value = (failure as Error).message
      onError?.(error.value)
      throw failure
    } finally {
      if (own === latest) {
        loading = false
        moreLoading.value = false
        completeCallBack?.(list.value)
      }
    }
  }

  /** Reloads from page 1, with other request fields if they are given. Fails when the load fails. */
  async function refresh(fields?: Partial<Sent>) {
    if (fields && JSON.stringify(fields) !== JSON.stringify(param)) param = fields
    pagesLoaded = 0
    if (!keepRows) list.value = []
    isMore.value = true
    moreLoading.value = false
    error.value = false
    const own = latest + 1
    await loadNext().catch((failure: unknown) => {
      // rows of another tab or keyword mustn't pass for the new one's
      if (own === latest && listedParam !== param) list.value = []
      throw failure
    })
  }

  /** Loads the next page, if there is one and none is on its way. A failed page is asked for again next time. */
  async function run() {
    if (!isMore.value || loading) return
    moreLoading.value = true
    await loadNext().catch(() => {})
  }

  if (watchRefresh.length) watch(watchRefresh, () => unseen(refresh()), { deep: true })
  if (auto) unseen(refresh())
  onScopeDispose(() => latest++)

  return { list, page, isMore, moreLoading, error, run, refresh }
}
