import { inject, provide, readonly, ref, watch, type InjectionKey, type Ref } from 'vue'
import { usePageSeen } from '@/common/hooks/usePageSeen'

type Clock = Readonly<Ref<number | undefined>>

const clockKey: InjectionKey<Clock> = Symbol('pageClock')

function createClock(): Clock {
  const now = ref<number>()
  const tick = () => (now.value = Date.now())

  watch(
    usePageSeen(),
    (isSeen, _, onCleanup) => {
      if (!isSeen) return
      // a page that comes back mustn't show the time at which it was left
      if (now.value) tick()
      const timer = setInterval(tick, 500)
      onCleanup(() => clearInterval(timer))
    },
    { immediate: true },
  )
  return readonly(now)
}

/** Lets all countdowns below share one tick. */
export const providePageClock = () => provide(clockKey, createClock())

/** The time as last ticked, nothing before the first tick. It stands still while the page is out of sight. */
export const usePageClock = () => inject(clockKey, createClock, true)
