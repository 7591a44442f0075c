import { computed, onScopeDispose, ref, watch, type Ref, type WatchSource } from 'vue'
import { Refusal } from '@/common/api/request'
import { unlessEmpty } from '@/common/utils/loose'
import { reportError, ShownError, SilentStop } from '@/platform/errors'
import { isBehindPage, laterRequests, loadBehindPage } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import { lackAfter, useLoadOnReturn, type Lack } from './loadable'

interface Options<Answer, Data, Sent> {
  /** What `data` is before the first answer, and after an empty one. */
  initValue?: Data
  /** Runs once at creation. */
  auto?: boolean
  defaultParam?: Partial<Sent>
  /** A change of any of these runs again; with them nothing runs at creation. */
  watchRun?: (WatchSource | object)[]
  /** Isn't asked about an empty answer. */
  transform?: (answer: NonNullable<Answer>) => Data
  /** For data that can be there and still have nothing to show, such as `{ list: [] }`. */
  isEmpty?: (data: NonNullable<Data>) => boolean
  /** An empty answer comes as undefined. */
  successCallBack?: (answer: Answer | undefined) => void
  /**
   * Without it a failure opens no modal. Three failures don't come here: a refusal, of which the user has been told, that of
   * a reload that he didn't ask for while the old answer still stands, and one that comes when he has gone to another page.
   */
  errorCallBack?: (error: unknown) => void
  /** Shows these failures in a modal, in place of an `errorCallBack`. */
  tellsFailure?: boolean
  completeCallBack?: (answer: Answer | undefined) => void
}

/**
 * Loads something for a page and keeps it: `<M-DataState :source="request">` draws the result. `load` is an endpoint
 * function, or an async function of several calls that returns what the page shows.
 * An answer is dropped when its page has gone, something else was asked since, or a newer answer is there.
 */
export function useRequest<Answer, Data = Answer, Sent = object>(
  load: (sent: Sent) => Promise<Answer>,
  {
    initValue,
    auto = true,
    defaultParam = {},
    watchRun = [],
    transform = (answer) => answer as unknown as Data,
    isEmpty,
    successCallBack,
    tellsFailure,
    errorCallBack = tellsFailure ? reportError : undefined,
    completeCallBack,
  }: Options<Answer, Data, Sent> = {},
) {
  const { ifOnTop } = usePage()
  // a copy each time, as pages change `data` in place
  const initial = (): Data | undefined => initValue && JSON.parse(JSON.stringify(initValue))
  const data = ref(initial()) as Ref<Data | undefined>
  const loading = ref(false)
  const success = ref(false)
  const error = ref(false)
  const lack = ref<Lack>('loading')
  /** False while `data` still belongs to another tab or keyword. */
  const isAnswered = ref(false)

  const state = computed(() => {
    const shown = isAnswered.value ? unlessEmpty(data.value) : undefined
    return shown === undefined || isEmpty?.(shown!) ? lack.value : 'ready'
  })

  let runParam: Partial<Sent> = {}
  let question = ''
  // calls are numbered; those up to `outdated` have nothing more to say
  let latest = 0
  let outdated = 0
  const loadsOnReturn = useLoadOnReturn(refresh, () => loading.value)

  function forgetQuestion() {
    outdated = latest
    isAnswered.value = false
  }

  function end(own: number, outcome: Lack, isSuccess: boolean) {
    if (own !== latest) return
    lack.value = outcome
    loading.value = false
    success.value = isSuccess
    error.value = !isSuccess
  }

  async function refresh() {
    const sent = { ...defaultParam, ...runParam } as Sent
    if (JSON.stringify(sent) !== question) forgetQuestion()
    question = JSON.stringify(sent)
    const own = ++latest
    const isThere = state.value === 'ready'
    const isUnasked = isThere && isBehindPage()
    const goOn = laterRequests()
    loading.value = true
    lack.value = 'loading'

    let answer: Answer | undefined
    try {
      answer = unlessEmpty(await (isThere ? loadBehindPage(() => load(sent)) : load(sent)))
      if (own <= outdated) return
      data.value = answer === undefined ? initial() : transform(answer!)
    } catch (failure) {
      if (own <= outdated || own !== latest) return
      end(own, lackAfter(failure), false)
      // The user may buy what he lacks on another page.
      if (failure instanceof Refusal) loadsOnReturn.value = true
      if (!(failure instanceof ShownError)) reportError(failure)
      if (!isUnasked && !(failure instanceof SilentStop)) ifOnTop(() => errorCallBack?.(failure))
      completeCallBack?.(undefined)
      return
    }
    outdated = own
    isAnswered.value = true
    loadsOnReturn.value = false
    end(own, 'empty', true)
    // The callbacks may start further requests, which follow the same rule about the loading mask.
    goOn(() => {
      successCallBack?.(answer)
      completeCallBack?.(answer)
    })
  }

  /** For when something has been done about it: a failure takes the old answer away, which would offer the same again. */
  async function renew() {
    await refresh()
    if (error.value) data.value = initial()
  }

  function run(param: Partial<Sent> = {}) {
    runParam = param
    return refresh()
  }

  /** Forgets the answer and the calls under way, as when they were another user's. */
  function clear() {
    forgetQuestion()
    data.value = initial()
    lack.value = 'loading'
    loading.value = success.value = error.value = false
  }

  /** Forgets the answer and asks again, for when another user is there. */
  function restart() {
    clear()
    return refresh()
  }

  function runAnew() {
    forgetQuestion()
    return run()
  }

  if (watchRun.length) watch(watchRun, runAnew, { deep: true })
  else if (auto) void run()
  onScopeDispose(() => (outdated = latest))

  return { data, state, loading, success, error, run, refresh, renew, retry: refresh, clear, restart }
}
