import { onScopeDispose, ref, shallowRef, watch, type ShallowRef, type WatchSource } from 'vue'
import { SilentStop } from '@/platform/errors'

interface Options<Answer, Data, Sent> {
  initValue?: Data
  /** Runs once at creation. */
  auto?: boolean
  defaultParam?: Partial<Sent>
  /** A change of any of these runs again; with them nothing runs at creation. */
  watchRun?: (WatchSource | object)[]
  transform?: (answer: Answer) => Data
  successCallBack?: (answer: Answer) => void
  /** Without it a failure stays unseen. A refusal, of which the user has been told, doesn't come here. */
  errorCallBack?: (error: unknown) => void
  completeCallBack?: (answer: Answer | undefined) => void
}

/**
 * Runs an endpoint function for a page and keeps its answer. An answer that a later run has overtaken, or that comes
 * after its page has gone, is dropped.
 */
export function useRequest<Answer, Data = Answer, Sent = any>(
  endpoint: (sent: Sent) => Promise<Answer>,
  {
    initValue,
    auto = true,
    defaultParam = {},
    watchRun = [],
    transform = (answer) => answer as unknown as Data,
    successCallBack,
    errorCallBack,
    completeCallBack,
  }: Options<Answer, Data, Sent> = {},
) {
  const data = shallowRef(initValue) as ShallowRef<Data | undefined>
  const loading = ref(false)
  const success = ref(false)
  const error = ref(false)
  let runParam: Partial<Sent> = {}
  let latest = 0

  async function refresh() {
    const own = ++latest
    loading.value = true
    let answer: Answer | undefined
    let failure: unknown
    try {
      answer = await endpoint({ ...defaultParam, ...runParam } as Sent)
    } catch (caught) {
      failure = caught ?? new Error()
    }
    if (own !== latest) return

    loading.value = false
    success.value = !failure
    error.value = !!failure
    if (failure) {
      if (!(failure instanceof SilentStop)) errorCallBack?.(failure)
    } else {
      data.value = transform(answer as Answer)
      successCallBack?.(answer as Answer)
    }
    completeCallBack?.(answer)
  }

  function run(param: Partial<Sent> = {}) {
    runParam = param
    return refresh()
  }

  if (watchRun.length) watch(watchRun, () => run(), { deep: true })
  else if (auto) void run()
  onScopeDispose(() => latest++)

  return { data, loading, success, error, run, refresh }
}
