import { computed, onScopeDispose, ref } from 'vue'
import { oneAtATime } from '@/common/utils/oneAtATime'

const pause = 60

/**
 * The control beside a field for an SMS code: it sends one, then counts down before it can send another.
 * `send` may refuse by throwing, which starts no countdown.
 */
export function useSmsCode(send: () => Promise<unknown>) {
  const secondsLeft = ref(0)
  const label = computed(() => (secondsLeft.value ? `${secondsLeft.value}秒后重试` : '获取验证码'))

  let timer: ReturnType<typeof setInterval> | undefined

  const sendCode = oneAtATime(async () => {
    if (secondsLeft.value) return
    await send()
    countDown()
  })

  function countDown() {
    // the phone pauses timers in the background, so each tick reads the clock
    const end = Date.now() + pause * 1000
    secondsLeft.value = pause
    clearInterval(timer)
    timer = setInterval(() => {
      secondsLeft.value = Math.max(0, Math.round((end - Date.now()) / 1000))
      if (!secondsLeft.value) clearInterval(timer)
    }, 1000)
  }

  onScopeDispose(() => clearInterval(timer))

  return { label, secondsLeft, sendCode }
}
