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
      // When the user comes back to the page, update the time at once.
      if (now.value) tick()
      const timer = setInterval(tick, 500)
      onCleanup(() => clearInterval(timer))
    },
    { immediate: true },
  )
  return readonly(now)
}

/** Lets all countdowns inside the calling component share one timer. */
export const providePageClock = () => provide(clockKey, createClock())

/** The time of the last tick, or undefined before the first. It stops while the user doesn't see the page. */
export const usePageClock = () => inject(clockKey, createClock, true)
