import { computed, ref, shallowRef, watch, type Ref, type WatchSource } from 'vue'
import type { Loose, NumberedPage, Paging } from '@/common/api/records'
import { madeChanges, orRefused } from '@/common/api/request'
import { unlessEmpty } from '@/common/utils/loose'
import { SilentStop, unseen } from '@/platform/errors'
import { isBehindPage, laterRequests, loadBehindPage, loadWhile } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { placeholderAfter, useLoadOnReturn, type Placeholder } from './loadable'
import { useNewest } from './useNewest'

/** A page with fewer rows is the last one. */
const fullPage = 10

/**
 * Leaves out the rows that the list has already. A later page repeats rows if others have added some at the top, or if the server has
 * changed the order. Only an `id` tells that a row is the same: two coupons of one kind look alike, but the user has both.
 */
function withoutListed<Row>(next: Row[], list: Row[]) {
  const idOf = (row: Row) => (row as { id?: Loose } | null)?.id
  const listed = new Set(list.map(idOf).filter(Boolean).map(String))
  return next.filter((row) => !listed.has(String(idOf(row))))
}

interface Options<Answer, Row, Sent, Prepared> {
  /** Loads page 1 at creation. */
  auto?: boolean
  /**
   * Loads what all pages need, such as the categories. It runs before page 1, also when the user comes back to the page. The
   * next pages get the same result. If it fails, the list fails.
   */
  prepare?: () => Promise<Prepared>
  /** The request fields, until `refresh` gets others. */
  defaultParam?: Partial<Sent>
  /**
   * Use it instead of `defaultParam` if the fields can change. It is called for page 1, and the next pages send the same fields.
   */
  fields?: () => Partial<Sent>
  /** When one of these changes, the rows are removed and page 1 loads. */
  watchRefresh?: (WatchSource | object)[]
  pageKey?: string
  sizeKey?: string
  /** With null, the server decides how many rows a page has. */
  limit?: number | null
  /** After a refresh with other fields, keeps the old rows until the new ones arrive. With the same fields they always stay. */
  keepRows?: boolean
  /** Tries to load a next page even after one with fewer than 10 rows. */
  endless?: boolean
  /** Returns the rows of an answer that isn't a plain list. */
  transform?: (answer: NonNullable<Answer>) => Row[]
  /** Use it instead of `transform` if the answer says which page is the last one. */
  numbered?: (answer: NonNullable<Answer>) => NumberedPage<Row>
  beforeCallBack?: () => void
  successCallBack?: (list: Row[]) => void
  /**
   * Not called if `prepare` has failed, if the user must sign in first, if they have opened another page, or if they didn't ask for
   * this reload and the old rows stay.
   */
  onError?: (message: string) => void
  completeCallBack?: (list: Row[]) => void
}

export type PagedList<Row> = ReturnType<typeof usePagedList<unknown, Row, never, unknown>>

/**
 * Loads a list page by page: `refresh` loads page 1, `run` the next page. `<M-PagedList :list="…">` draws it. When the user comes
 * back, several pages load at the same time, so `endpoint` must not remember anything between its calls. Use `prepare` for that.
 */
export function usePagedList<
  Answer,
  Row = Answer extends (infer Each)[] ? Each : never,
  Sent = Required<Paging>,
  Prepared = undefined,
>(
  endpoint: (sent: Sent, prepared: Prepared) => Promise<Answer>,
  {
    auto = true,
    prepare,
    defaultParam = {},
    fields,
    watchRefresh = [],
    pageKey = 'page',
    sizeKey = 'limit',
    limit = 10,
    keepRows = false,
    endless = false,
    transform = (answer) => answer as unknown as Row[],
    numbered,
    beforeCallBack,
    successCallBack,
    onError,
    completeCallBack,
  }: Options<Answer, Row, Sent, Prepared> = {},
) {
  const { ifOnTop } = usePage()
  const list = ref([]) as Ref<Row[]>
  /** The latest answer, for its fields besides the rows. */
  const lastAnswer = shallowRef<NonNullable<Answer>>()
  /** The latest result of `prepare`. */
  const prepared = shallowRef<Prepared>()
  /** The last page that has loaded or is loading. */
  const page = ref(1)
  const isMore = ref(true)
  /** More rows are still to come. An endless list loads a next page even when this is false. */
  const awaitsRows = ref(false)
  const moreLoading = ref(false)
  const moreFailed = ref(false)
  const error = ref<string | false>(false)
  const placeholder = ref<Placeholder>('loading')
  const state = computed(() => (list.value.length ? 'ready' : placeholder.value))

  let param = defaultParam
  /** The request fields of the rows in `list`. */
  let listedParam = param
  let pagesLoaded = 0
  /** How often a reload has replaced several pages with page 1. */
  const cuts = ref(0)
  /** The last page with rows is full. Only the empty page after it says that the list has ended. */
  let endsWithEmptyPage = false
  let loading = false
  /** The user has reached the end of the rows during a reload. */
  let wantsMore = false
  /** The list is empty because the user must buy something first. */
  let wasRefused = false
  /** False while `prepare` runs, and after it has failed. */
  let isPrepared = true
  const newest = useNewest()
  const loadsOnReturn = useLoadOnReturn({
    // Send the same fields as before. The user may have typed a keyword since, without searching for it.
    load: () => unseen(refresh(param)),
    isLoading: () => loading,
    placeholder,
    showsChanges: true,
  })

  function empty() {
    list.value = []
    lastAnswer.value = undefined
    pagesLoaded = 0
    page.value = 1
    isMore.value = true
  }

  function read(answer?: NonNullable<Answer>) {
    if (!numbered) {
      const rows = (answer && unlessEmpty(transform(answer))) || []
      return { rows, goesOn: rows.length >= fullPage }
    }
    const { data, current_page, last_page } = (answer && numbered(answer)) ?? {}
    return { rows: unlessEmpty(data) ?? [], goesOn: Number(current_page) < Number(last_page) }
  }

  /** Loads the pages from `first` to `last`. If page 1 is among them, `prepare` runs before. */
  async function loadPages(first: number, last: number, isNewest: () => boolean) {
    const goOn = laterRequests()
    if (prepare && first === 1) {
      isPrepared = false
      const result = await prepare()
      if (!isNewest()) return []
      prepared.value = result
      isPrepared = true
    }
    const loadPage = (number: number) => {
      const sent = { [pageKey]: number, ...(limit && { [sizeKey]: limit }), ...param } as Sent
      return endpoint(sent, prepared.value as Prepared)
    }
    const numbers = Array.from({ length: last - first + 1 }, (_, i) => first + i)
    return goOn(() => Promise.all(numbers.map(loadPage)))
  }

  async function load(number: number): Promise<void> {
    const isNewest = newest()
    const isAutomatic = isBehindPage()
    const goOn = laterRequests()
    const madeBefore = madeChanges.value
    // When the user comes back to the page, load all its pages, so that they find the row where they were, and the end of the list.
    const isReturn = number === 1 && isAutomatic && listedParam === param
    const last = isReturn ? Math.max(page.value, pagesLoaded + Number(endsWithEmptyPage)) : number
    /** An empty list says so also while it loads again unseen. With "loading" instead, the content below would move. */
    const staysEmpty = isReturn && state.value === 'empty' && !wasRefused
    loading = true
    wantsMore = false
    page.value = last
    if (!staysEmpty) placeholder.value = 'loading'
    moreLoading.value = number > 1
    moreFailed.value = false
    error.value = false
    try {
      beforeCallBack?.()
      let isRefused = false
      const loadAll = () =>
        loadWhile(isNewest, () => orRefused(loadPages(number, last, isNewest), () => (isRefused = true)))
      // Don't show the loading mask if the page already shows rows for these fields.
      const isShown = list.value.length && listedParam === param
      const loaded = (await (isShown ? loadBehindPage(loadAll) : loadAll())) ?? [undefined]
      if (!isNewest()) return
      // The user has changed something during this reload. Its answer may be older than the change, so load again.
      if (number === 1 && isShown && madeChanges.value > madeBefore) return await goOn(() => load(1))
      const answers = loaded.map((answer) => unlessEmpty(answer) as NonNullable<Answer> | undefined)
      let rows = number > 1 ? list.value : []
      const parts = answers.map((answer) => {
        const part = read(answer)
        const added = withoutListed(part.rows, rows)
        rows = [...rows, ...added]
        // Some servers repeat the last page instead of sending an empty one.
        return added.length || numbered ? part : read()
      })
      lastAnswer.value = answers.at(-1) ?? lastAnswer.value
      list.value = rows
      // Don't count empty pages. Otherwise each swipe at the end of an endless list would add a request to every return.
      const filled = parts.filter((part) => part.rows.length)
      if (last === 1 && pagesLoaded > 1) cuts.value++
      pagesLoaded = Math.max(1, number - 1 + filled.length)
      page.value = pagesLoaded
      const isLastFull = filled.at(-1)?.goesOn ?? (awaitsRows.value || endsWithEmptyPage)
      endsWithEmptyPage = isLastFull && pagesLoaded < last
      listedParam = param
      awaitsRows.value = parts.at(-1)!.goesOn
      isMore.value = endless || awaitsRows.value
      placeholder.value = 'empty'
      // The server refuses what the user hasn't bought. They may buy it on another page, so load again when they return. Only
      // page 1 resets this, because a next page doesn't update the first rows.
      if (isRefused || number === 1) loadsOnReturn.value = isRefused
      wasRefused = isRefused
      successCallBack?.(list.value)
    } catch (failure) {
      if (!isNewest()) return
      // These rows belong to another tab or keyword.
      if (listedParam !== param) empty()
      page.value = pagesLoaded || 1
      if (!staysEmpty) placeholder.value = placeholderAfter(failure)
      // The user must sign in first. They do it on another page.
      if (failure instanceof SilentStop) loadsOnReturn.value = true
      moreFailed.value = (number > 1 || wantsMore) && placeholder.value === 'failed'
      error.value = (failure as Error).message
      const isKnown = !isPrepared || placeholder.value === 'signedOut'
      if (!isKnown && (!isAutomatic || !(list.value.length || staysEmpty)))
        ifOnTop(() => onError?.((failure as Error).message))
      throw failure
    } finally {
      if (isNewest()) {
        loading = false
        moreLoading.value = false
        completeCallBack?.(list.value)
        if (wantsMore && !error.value) void run()
      }
    }
  }

  /** Loads page 1, with other request fields if they are given. Rejects if the load fails. */
  function refresh(newParam = fields?.()) {
    if (newParam && JSON.stringify(newParam) !== JSON.stringify(param)) {
      param = newParam
      if (!keepRows) empty()
    }
    return load(1)
  }

  /** Loads the next page, unless the list has ended. A page that failed is loaded again. During a reload, this waits for its end. */
  async function run() {
    if (loading) wantsMore = !moreLoading.value
    else if (isMore.value) await load(pagesLoaded + 1).catch(() => {})
  }

  function retry() {
    return unseen(refresh())
  }

  /** Makes the list load again when the user returns to the page, because they may have bought what a row offers. */
  const outdate = () => void (loadsOnReturn.value = true)

  /**
   * Reloads after the user has acted on a row. If the reload fails, the rows are removed, because they would offer the same
   * action again.
   */
  async function reloadOrClear() {
    await retry()
    if (error.value) list.value = []
  }

  /** Removes the rows and loads page 1, for example for another user. */
  function restart() {
    empty()
    return retry()
  }

  if (watchRefresh.length) watch(watchRefresh, restart, { deep: true })
  if (auto) void retry()

  return {
    list,
    lastAnswer,
    prepared,
    state,
    page,
    cuts,
    isMore,
    awaitsRows,
    moreLoading,
    moreFailed,
    error,
    run,
    refresh,
    reloadOrClear,
    retry,
    restart,
    outdate,
  }
}
