import { computed, ref, shallowRef, watch, type Ref, type WatchSource } from 'vue'
import type { NumberedPage, Paging } from '@/common/api/records'
import { orRefused } from '@/common/api/request'
import { unlessEmpty } from '@/common/utils/loose'
import { unseen } from '@/platform/errors'
import { isBehindPage, loadBehindPage } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { lackAfter, useLoadOnReturn, type Lack } from './loadable'
import { useNewest } from './useNewest'

/** A page with fewer rows is the last one. */
export const fullPage = 10

interface Options<Answer, Row, Sent> {
  /** Loads page 1 at creation. */
  auto?: boolean
  /** The list's request fields, until a refresh brings others. */
  defaultParam?: Partial<Sent>
  /** In place of `defaultParam`, for fields that may change. They are read for page 1 and stay for the pages after it. */
  fields?: () => Partial<Sent>
  /** A change of any of these makes it another list: its rows go, and page 1 is loaded. */
  watchRefresh?: (WatchSource | object)[]
  pageKey?: string
  sizeKey?: string
  /** Null leaves the size of a page to the server. */
  limit?: number | null
  /** Leaves the old rows in place until a refresh with other fields has its answer. With the same fields they always stay. */
  keepRows?: boolean
  /** Asks for a next page even after a short one. */
  endless?: boolean
  /** Takes the rows out of an answer that isn't a plain list. */
  transform?: (answer: NonNullable<Answer>) => Row[]
  /** In place of `transform`, for an answer that says itself which page is the last. */
  numbered?: (answer: NonNullable<Answer>) => NumberedPage<Row>
  beforeCallBack?: () => void
  successCallBack?: (list: Row[]) => void
  /**
   * Isn't told when the user has gone to another page, nor when a reload that he didn't ask for fails and leaves the old
   * rows in place.
   */
  onError?: (message: string) => void
  completeCallBack?: (list: Row[]) => void
}

export type PagedList<Row> = ReturnType<typeof usePagedList<unknown, Row, never>>

/** Loads a list page by page: `refresh` from the top, `run` for the next page. `<M-PagedList :list="…">` draws it. */
export function usePagedList<Answer, Row = Answer extends (infer Each)[] ? Each : never, Sent = Required<Paging>>(
  endpoint: (sent: Sent) => Promise<Answer>,
  {
    auto = true,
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
  }: Options<Answer, Row, Sent> = {},
) {
  const { ifOnTop } = usePage()
  const list = ref([]) as Ref<Row[]>
  /** The answer that the last rows came with, for what it says besides them. */
  const lastAnswer = shallowRef<NonNullable<Answer>>()
  const page = ref(1)
  const isMore = ref(true)
  /** Rows are still to come. An endless list asks for a next page even when this is false. */
  const awaitsRows = ref(false)
  const moreLoading = ref(false)
  const moreFailed = ref(false)
  const error = ref<string | false>(false)
  const lack = ref<Lack>('loading')
  const state = computed(() => (list.value.length ? 'ready' : lack.value))

  let param = defaultParam
  /** The fields that the rows in the list were asked for with. */
  let listedParam = param
  const pagesLoaded = ref(0)
  let loading = false
  const newest = useNewest()
  const loadsOnReturn = useLoadOnReturn(retry, () => loading)

  function empty() {
    list.value = []
    lastAnswer.value = undefined
    pagesLoaded.value = 0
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

  async function load(number: number) {
    const isNewest = newest()
    const isUnasked = isBehindPage()
    // Who comes back to the page finds the row that he left it at: all pages that he has seen load again.
    const last = number === 1 && isUnasked && listedParam === param ? Math.max(1, pagesLoaded.value) : number
    loading = true
    page.value = number
    lack.value = 'loading'
    moreLoading.value = number > 1
    moreFailed.value = false
    error.value = false
    try {
      beforeCallBack?.()
      let isRefused = false
      const askFor = (asked: number) => {
        const sent = { [pageKey]: asked, ...(limit && { [sizeKey]: limit }), ...param } as Sent
        return orRefused(endpoint(sent), () => (isRefused = true))
      }
      const ask = () => Promise.all(Array.from({ length: last - number + 1 }, (_, i) => askFor(number + i)))
      // After another choice the user waits for its rows, which the old ones say nothing about.
      const isThere = list.value.length && listedParam === param
      const answers = (await (isThere ? loadBehindPage(ask) : ask())).map((answer) => unlessEmpty(answer))
      if (!isNewest()) return
      const parts = answers.map((answer) => read(answer as NonNullable<Answer> | undefined))
      const rows = parts.flatMap((part) => part.rows)
      lastAnswer.value = (answers.at(-1) as NonNullable<Answer> | undefined) ?? lastAnswer.value
      list.value = number > 1 ? [...list.value, ...rows] : rows
      page.value = pagesLoaded.value = last
      listedParam = param
      awaitsRows.value = parts.at(-1)!.goesOn
      isMore.value = endless || awaitsRows.value
      lack.value = 'empty'
      // The user may buy what he lacks on another page. A next page leaves the first one as old as it was.
      if (isRefused || number === 1) loadsOnReturn.value = isRefused
      successCallBack?.(list.value)
    } catch (failure) {
      if (!isNewest()) return
      // rows of another tab or keyword mustn't pass for the new one's
      if (listedParam !== param) empty()
      page.value = pagesLoaded.value || 1
      lack.value = lackAfter(failure)
      moreFailed.value = number > 1 && lack.value === 'failed'
      error.value = (failure as Error).message
      if (!isUnasked || !list.value.length) ifOnTop(() => onError?.((failure as Error).message))
      throw failure
    } finally {
      if (isNewest()) {
        loading = false
        moreLoading.value = false
        completeCallBack?.(list.value)
      }
    }
  }

  /** Reloads from page 1, with other request fields if they are given. Fails when the load fails. */
  function refresh(asked = fields?.()) {
    if (asked && JSON.stringify(asked) !== JSON.stringify(param)) {
      param = asked
      if (!keepRows) empty()
    }
    return load(1)
  }

  /** Loads the next page, if there is one and none is on its way. A failed page is asked for again next time. */
  async function run() {
    if (isMore.value && !loading) await load(pagesLoaded.value + 1).catch(() => {})
  }

  function retry() {
    return unseen(refresh())
  }

  /** Makes the list load again when the user returns to the page: he may have bought elsewhere what the rows offer. */
  const outdate = () => void (loadsOnReturn.value = true)

  /** For when something has been done about the rows: a failure takes the old ones away, which would offer it again. */
  async function renew() {
    await retry()
    if (error.value) list.value = []
  }

  /** Forgets the rows and loads page 1, for when another list or another user is there. */
  function restart() {
    empty()
    return retry()
  }

  if (watchRefresh.length) watch(watchRefresh, restart, { deep: true })
  if (auto) void retry()

  return {
    list,
    lastAnswer,
    state,
    page,
    pagesLoaded,
    isMore,
    awaitsRows,
    moreLoading,
    moreFailed,
    error,
    run,
    refresh,
    renew,
    retry,
    restart,
    outdate,
  }
}
