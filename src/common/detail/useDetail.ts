import { watch } from 'vue'
import { onPageSettled } from '@/common/hooks/onPageSettled'
import { useGiveUp } from '@/common/hooks/useGiveUp'
import { useRequest } from '@/common/hooks/useRequest'
import { unlessEmpty } from '@/common/utils/loose'
import { onPageShow, usePage } from '@/platform/pages'

interface Options<Record> {
  /** After every load. */
  loaded?: (record: Record) => unknown
  /** Milliseconds that the page is in sight before it loads. */
  pause?: number
  /** What the page is called; nothing where it has a title of its own. Its record's name, unless this says otherwise. */
  titleOf?: (record: Record) => string | undefined
}

const nameOf = (record: { name?: string }) => record.name

/**
 * The life of a page about one thing that is sold: it loads at every show and takes the thing's name. A reload changes
 * it in place, and leaves it as it is when it fails. The page can't be used without its record, so when the first load
 * fails, the user is told and the page closes.
 */
export function useDetail<Record extends object>(
  ask: () => Promise<Record>,
  { loaded, pause, titleOf = nameOf }: Options<Record> = {},
) {
  const page = usePage()

  const request = useRequest(async () => ({ record: unlessEmpty(await ask()) as Record | undefined }), {
    auto: false,
    // an empty answer leaves the page as it was
    transform: ({ record }): Record | undefined => record ?? request.data.value,
    successCallBack(answer) {
      if (!answer?.record) return
      const title = titleOf(answer.record)
      if (title) page.setTitle(title)
      loaded?.(answer.record)
    },
    errorCallBack: useGiveUp((): boolean => !!record.value),
  })

  const record = request.data

  const reload = () => request.refresh()
  if (pause) onPageSettled(pause, reload)
  else onPageShow(reload)

  /** Loads once more so many milliseconds after the condition has begun to hold, or the page was opened with it. */
  function reloadAfter(condition: () => boolean, delay: number) {
    watch(
      condition,
      (holds, _, onCleanup) => {
        if (!holds) return
        const timer = setTimeout(reload, delay)
        onCleanup(() => clearTimeout(timer))
      },
      { immediate: true },
    )
  }

  return { request, record, reload, reloadAfter }
}
