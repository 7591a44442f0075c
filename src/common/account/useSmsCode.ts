import { computed } from 'vue'
import { useCountdown } from '@/common/hooks/useCountdown'
import { oneAtATime } from '@/common/utils/oneAtATime'

const pause = 60

/**
 * The button that sends an SMS code. After that, it counts down until the user can send another one. If `send` throws, there is
 * no countdown.
 */
export function useSmsCode(send: () => Promise<unknown>) {
  const { secondsLeft, start } = useCountdown()
  const label = computed(() => (secondsLeft.value ? `${secondsLeft.value}秒后重试` : '获取验证码'))

  const sendCode = oneAtATime(async () => {
    if (secondsLeft.value) return
    await send()
    start(pause)
  })

  return { label, secondsLeft, sendCode }
}
