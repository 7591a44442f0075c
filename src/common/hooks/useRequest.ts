import { computed, onScopeDispose, ref, watch, type Ref, type WatchSource } from 'vue'
import { madeChanges, SignedOut } from '@/common/api/request'
import { unlessEmpty } from '@/common/utils/loose'
import { reportError, ShownError, SilentStop } from '@/platform/errors'
import { isBehindPage, laterRequests, loadBehindPage, loadWhile } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { placeholderAfter, useLoadOnReturn, type Placeholder } from './loadable'

interface Options<Answer, Data, Sent> {
  /** The value of `data` before the first answer, and after an empty one. */
  initValue?: Data
  /** Loads once at creation. */
  auto?: boolean
  defaultParam?: Partial<Sent>
  /** The data shows what the user can change, so it loads again when the user returns after a change. Lists always do. */
  showsChanges?: boolean
  /** Loads when one of these changes. Nothing loads at creation then. */
  watchRun?: (WatchSource | object)[]
  /** Not called for an empty answer. */
  transform?: (answer: NonNullable<Answer>) => Data
  /** For data that isn't empty but has nothing to show, such as `{ list: [] }`. */
  isEmpty?: (data: NonNullable<Data>) => boolean
  /** Gets undefined if the answer is empty. */
  successCallBack?: (answer: Answer | undefined) => void
  /**
   * Gets the error. Without it a failure opens no modal. It isn't called if the server refused and the user has been told why, if
   * the user must sign in first, if the user didn't ask for this reload and the page still shows the old answer, or if the user has
   * opened another page.
   */
  errorCallBack?: (error: unknown) => void
  /** Also calls `errorCallBack` for a visitor. Otherwise only the page asks them to sign in. */
  tellsVisitors?: boolean
  /** Shows the error in a modal, instead of passing it to an `errorCallBack`. */
  tellsFailure?: boolean
  completeCallBack?: (answer: Answer | undefined) => void
}

/**
 * Loads data for a page and keeps it. `<M-DataState :source="request">` draws the result. `load` is an endpoint function, or an
 * async function that makes several calls and returns what the page shows.
 * An answer is dropped if the page has closed, if a call with other parameters has started, or if a newer answer has arrived. If
 * the user has changed something during a reload, its answer may be older than the change. So it is dropped, too, and the data
 * loads again. With `showsChanges`, this also holds for the first load.
 */
export function useRequest<Answer, Data = Answer, Sent = object>(
  load: (sent: Sent) => Promise<Answer>,
  {
    initValue,
    auto = true,
    defaultParam = {},
    showsChanges = false,
    watchRun = [],
    transform = (answer) => answer as unknown as Data,
    isEmpty,
    successCallBack,
    tellsFailure,
    errorCallBack = tellsFailure ? reportError : undefined,
    tellsVisitors = false,
    completeCallBack,
  }: Options<Answer, Data, Sent> = {},
) {
  const { ifOnTop } = usePage()
  // A copy each time, because pages change `data` in place.
  const initial = (): Data | undefined => initValue && JSON.parse(JSON.stringify(initValue))
  const data = ref(initial()) as Ref<Data | undefined>
  const loading = ref(false)
  const success = ref(false)
  const error = ref(false)
  const placeholder = ref<Placeholder>('loading')
  /** False while `data` still belongs to another tab or keyword. */
  const isAnswered = ref(false)

  const state = computed(() => {
    const shown = isAnswered.value ? unlessEmpty(data.value) : undefined
    return shown === undefined || isEmpty?.(shown!) ? placeholder.value : 'ready'
  })

  let runParam: Partial<Sent> = {}
  let lastSent = ''
  // Calls are numbered. Answers to the calls up to `outdated` are dropped.
  let latest = 0
  let outdated = 0
  /** The value of `madeChanges` when the latest answer was requested. */
  let changesKnown = madeChanges.value
  const loadsOnReturn = useLoadOnReturn({
    load: refresh,
    isLoading: () => loading.value,
    placeholder,
    showsChanges,
  })

  function dropAnswers() {
    outdated = latest
    isAnswered.value = false
  }

  function end(own: number, outcome: Placeholder, isSuccess: boolean) {
    if (own !== latest) return
    placeholder.value = outcome
    loading.value = false
    success.value = isSuccess
    error.value = !isSuccess
  }

  async function refresh(): Promise<void> {
    const sent = { ...defaultParam, ...runParam } as Sent
    if (JSON.stringify(sent) !== lastSent) dropAnswers()
    lastSent = JSON.stringify(sent)
    const own = ++latest
    const isShown = state.value === 'ready'
    /** An empty area says so also while it loads again unseen. With "loading" instead, the content below would move. */
    const staysEmpty = state.value === 'empty' && isAnswered.value && isBehindPage()
    const isAutomatic = (isShown && isBehindPage()) || staysEmpty
    const goOn = laterRequests()
    const madeBefore = madeChanges.value
    loading.value = true
    if (!staysEmpty) placeholder.value = 'loading'

    let answer: Answer | undefined
    try {
      const isWanted = () => own > outdated
      const ask = () => loadWhile(isWanted, () => load(sent))
      answer = unlessEmpty(await (isShown ? loadBehindPage(ask) : ask()))
      if (own <= outdated) return
      if ((showsChanges || state.value === 'ready') && madeChanges.value > madeBefore)
        return own === latest ? goOn(refresh) : undefined
      data.value = answer === undefined ? initial() : transform(answer!)
    } catch (failure) {
      if (own <= outdated || own !== latest) return
      // After a change, nobody knows whether the area is still empty.
      const isEmptyStill = staysEmpty && madeChanges.value === changesKnown
      end(own, isEmptyStill ? 'empty' : placeholderAfter(failure), false)
      // The user must buy something or sign in first. They do it on another page, so load again when they return.
      if (failure instanceof SilentStop) loadsOnReturn.value = true
      if (!(failure instanceof ShownError)) reportError(failure)
      const isKnown = failure instanceof SilentStop || (failure instanceof SignedOut && !tellsVisitors)
      if (!isAutomatic && !isKnown) ifOnTop(() => errorCallBack?.(failure))
      completeCallBack?.(undefined)
      return
    }
    outdated = own
    changesKnown = madeBefore
    isAnswered.value = true
    loadsOnReturn.value = false
    end(own, 'empty', true)
    // Requests that the callbacks start show a loading mask only if this one could.
    goOn(() => {
      successCallBack?.(answer)
      completeCallBack?.(answer)
    })
  }

  /**
   * Reloads after the user has acted on the data. If the reload fails, the data is removed, because it would offer the same
   * action again.
   */
  async function reloadOrClear() {
    await refresh()
    if (error.value) data.value = initial()
  }

  function run(param: Partial<Sent> = {}) {
    runParam = param
    return refresh()
  }

  /** Removes the data and drops the answers of running calls, for example when the user has signed out. */
  function clear() {
    dropAnswers()
    data.value = initial()
    placeholder.value = 'loading'
    loading.value = success.value = error.value = false
  }

  /** Removes the data and loads again, for example for another user. */
  function restart() {
    clear()
    return refresh()
  }

  function runAgain() {
    dropAnswers()
    return run()
  }

  if (watchRun.length) watch(watchRun, runAgain, { deep: true })
  else if (auto) void run()
  onScopeDispose(() => (outdated = latest))

  return { data, state, loading, success, error, run, refresh, reloadOrClear, retry: refresh, clear, restart }
}
