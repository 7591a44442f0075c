import { computed, ref, shallowRef, watch, type Ref, type WatchSource } from 'vue'
import type { NumberedPage, Paging } from '@/common/api/records'
import { madeChanges, orRefused } from '@/common/api/request'
import { unlessEmpty } from '@/common/utils/loose'
import { SilentStop, unseen } from '@/platform/errors'
import { isBehindPage, laterRequests, loadBehindPage, loadWhile } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { placeholderAfter, useLoadOnReturn, type Placeholder } from './loadable'
import { addPages, fullPage, type Listed, type LoadedPage } from './pagedRows'
import { useNewest } from './useNewest'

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
  /** With null, the server decides how many rows a page has. Otherwise it is `fullPage`. */
  limit?: null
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
    limit,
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
  const placeholder = ref<Placeholder>('loading')
  const state = computed(() => (list.value.length ? 'ready' : placeholder.value))
  /** The next page is loading, or will load when the reload of the pages before it has ended. */
  const moreLoading = ref(false)
  const moreFailed = ref(false)
  const error = ref<string | false>(false)
  /** How often a reload has replaced several pages with page 1. */
  const cuts = ref(0)

  let param = defaultParam
  /** What the latest answers say. `param` are their request fields. Undefined before page 1 has loaded. */
  const known = shallowRef<Omit<Listed<Row>, 'rows'> & { param: typeof param; isRefused: boolean }>()
  const page = computed(() => known.value?.page ?? 1)
  const awaitsRows = computed(() => !!known.value?.awaitsRows)
  /** An endless list loads a next page even if it awaits no rows. */
  const isMore = computed(() => endless || !known.value || awaitsRows.value)

  let loading = false
  /** False while `prepare` runs, and after it has failed. */
  let isPrepared = true
  /** The value of `madeChanges` when the latest page 1 was requested. */
  let changesKnown = madeChanges.value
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
    known.value = undefined
  }

  function read(answer?: NonNullable<Answer>): LoadedPage<Row> {
    if (!numbered) return { rows: (answer && unlessEmpty(transform(answer))) || [] }
    const { data, current_page, last_page } = (answer && numbered(answer)) ?? {}
    return { rows: unlessEmpty(data) ?? [], isLast: !(Number(current_page) < Number(last_page)) }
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
      const sent = { [pageKey]: number, ...(limit !== null && { [sizeKey]: fullPage }), ...param } as Sent
      return endpoint(sent, prepared.value as Prepared)
    }
    const numbers = Array.from({ length: last - first + 1 }, (_, i) => first + i)
    return goOn(() => Promise.all(numbers.map(loadPage)))
  }

  /** Shows the answers for the pages from `first` on. Page 1 replaces all rows. There are no `answers` if the server has refused. */
  function show(first: number, answers?: Answer[]) {
    const loaded = (answers ?? [undefined]).map((answer) => unlessEmpty(answer) as NonNullable<Answer> | undefined)
    const { rows, ...listed } = addPages(first > 1 ? list.value : [], first, loaded.map(read))
    if (first === 1 && loaded.length === 1 && page.value > 1) cuts.value++
    list.value = rows
    lastAnswer.value = loaded.at(-1) ?? lastAnswer.value
    known.value = { ...listed, param, isRefused: !answers }
    placeholder.value = 'empty'
    // The server refuses what the user hasn't bought. They may buy it on another page, so load again when they return. Only page 1
    // resets this, because a next page doesn't update the first rows.
    if (first === 1 || !answers) loadsOnReturn.value = !answers
  }

  async function load(first: number): Promise<void> {
    const isNewest = newest()
    const isAutomatic = isBehindPage()
    const goOn = laterRequests()
    const madeBefore = madeChanges.value
    const isSameList = known.value?.param === param
    // When the user comes back to the page, load all its pages, so that they find the row where they were, and the end of the list.
    const last = first === 1 && isAutomatic && isSameList ? known.value!.lastAsked : first
    /** An empty list says so also while it loads again unseen. With "loading" instead, the content below would move. */
    const staysEmpty = isAutomatic && isSameList && state.value === 'empty' && !known.value!.isRefused
    loading = true
    moreLoading.value ||= first > 1
    if (!staysEmpty) placeholder.value = 'loading'
    moreFailed.value = false
    error.value = false
    try {
      beforeCallBack?.()
      const loadAll = () => loadWhile(isNewest, () => orRefused(loadPages(first, last, isNewest)))
      // Don't show the loading mask if the page already shows rows for these fields.
      const isShown = isSameList && list.value.length > 0
      const answers = await (isShown ? loadBehindPage(loadAll) : loadAll())
      if (!isNewest()) return
      // The user has changed something during this reload. Its answer may be older than the change, so load again.
      if (first === 1 && isShown && madeChanges.value > madeBefore) return await goOn(() => load(1))
      show(first, answers)
      if (first === 1) changesKnown = madeBefore
      successCallBack?.(list.value)
    } catch (failure) {
      if (!isNewest()) return
      // These rows belong to another tab or keyword.
      if (!isSameList) empty()
      // After a change, nobody knows whether the list is still empty.
      if (!staysEmpty || madeChanges.value > changesKnown) placeholder.value = placeholderAfter(failure)
      // The user must sign in first. They do it on another page.
      if (failure instanceof SilentStop) loadsOnReturn.value = true
      moreFailed.value = moreLoading.value && placeholder.value === 'failed'
      error.value = (failure as Error).message
      const isTold = !isPrepared || placeholder.value === 'signedOut'
      const keepsOld = isAutomatic && (list.value.length > 0 || staysEmpty)
      if (!isTold && !keepsOld) ifOnTop(() => onError?.((failure as Error).message))
      throw failure
    } finally {
      if (isNewest()) {
        loading = false
        const awaitsNext = first === 1 && moreLoading.value && !error.value
        moreLoading.value = false
        completeCallBack?.(list.value)
        if (awaitsNext) void run()
      }
    }
  }

  /** Loads page 1, with other request fields if they are given. Rejects if the load fails. */
  function refresh(newParam = fields?.()) {
    if (newParam && JSON.stringify(newParam) !== JSON.stringify(param)) {
      param = newParam
      moreLoading.value = false
      if (!keepRows) empty()
    }
    return load(1)
  }

  /** Loads the next page, unless the list has ended. A page that failed is loaded again. During a reload, this waits for its end. */
  async function run() {
    if (loading) moreLoading.value = true
    else if (isMore.value) await load(known.value ? page.value + 1 : 1).catch(() => {})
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
