import { computed } from 'vue'
import { useCountdown } from '@/common/hooks/useCountdown'
import { oneAtATime } from '@/common/utils/oneAtATime'

const pause = 60

/**
 * The control beside a field for an SMS code: it sends one, then counts down before it can send another.
 * `send` may refuse by throwing, which starts no countdown.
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
