import { useCountdown } from '@/common/hooks/useCountdown'

/** Counts an exam's time down. Whoever writes to the very end still has the second that reads zero. */
export const useExamClock = (onTimeUp: () => Promise<unknown>) => useCountdown(onTimeUp, { grace: 1 })
