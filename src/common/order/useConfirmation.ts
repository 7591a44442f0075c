import { watch } from 'vue'
import { usePageSeen } from '@/common/hooks/usePageSeen'
import { loadBehindPage } from '@/platform/masked'

const pause = 5000

/** While the page shows an order whose payment the server doesn't know yet, loads again every five seconds. */
export function useConfirmation(awaitsIt: () => boolean, reload: () => unknown) {
  const isSeen = usePageSeen()
  watch(
    () => isSeen.value && awaitsIt(),
    (isWaiting, _, onCleanup) => {
      if (!isWaiting) return
      const timer = setInterval(() => loadBehindPage(reload), pause)
      onCleanup(() => clearInterval(timer))
    },
  )
}
