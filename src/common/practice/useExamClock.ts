import { useCountdown } from '@/common/hooks/useCountdown'

/** Counts down the time of an exam. The user can still write during the second in which the clock shows zero. */
export const useExamClock = (onTimeUp: () => Promise<unknown>) => useCountdown(onTimeUp, { grace: 1 })
