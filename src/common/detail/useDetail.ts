import { watch } from 'vue'
import { onPageSettled } from '@/common/hooks/onPageSettled'
import { useCloseOnFailure } from '@/common/hooks/useCloseOnFailure'
import { useRequest } from '@/common/hooks/useRequest'
import { unlessEmpty } from '@/common/utils/loose'
import { onPageShow, usePage } from '@/platform/pages'

interface Options<Record> {
  /** Called after every load. */
  loaded?: (record: Record) => unknown
  /** Waits this many milliseconds before each load, and doesn't load if the user has left the page by then. */
  pause?: number
  /** A visitor can't load the record, so they read why and the page closes. */
  tellsVisitors?: boolean
  /** Returns the title for the page, or undefined to keep the current one. The default is the record's `name`. */
  titleOf?: (record: Record) => string | undefined
}

const nameOf = (record: { name?: string }) => record.name

/**
 * Loads the record of a detail page each time the page is shown, and uses its name as the page's title. If a reload fails, the
 * page keeps the old record. If the first load fails, the user reads why and the page closes, because it can't be used without
 * its record.
 */
export function useDetail<Record extends object>(
  ask: () => Promise<Record>,
  { loaded, pause, tellsVisitors, titleOf = nameOf }: Options<Record> = {},
) {
  const page = usePage()

  const request = useRequest(async () => ({ record: unlessEmpty(await ask()) as Record | undefined }), {
    auto: false,
    // If the answer is empty, keep the old record.
    transform: ({ record }): Record | undefined => record ?? request.data.value,
    successCallBack(answer) {
      if (!answer?.record) return
      const title = titleOf(answer.record)
      if (title) page.setTitle(title)
      loaded?.(answer.record)
    },
    errorCallBack: useCloseOnFailure((): boolean => !!record.value),
    tellsVisitors,
  })

  const record = request.data

  const reload = () => request.refresh()
  if (pause) onPageSettled(pause, reload)
  else onPageShow(reload)

  /**
   * Loads the record again `delay` milliseconds after `condition` has become true, or after the page has opened if it is true
   * from the start. So the record may load twice when the page opens, which is intended.
   */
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
