import type { DayPracticeInfo } from '@/common/api/questionBank'
import type { Loose } from '@/common/api/records'
import { aboveZero, isOne } from '@/common/utils/loose'
import { entryOf, isWithinReach } from '@/components/dayclock-calendar/makeUp'

interface Facts {
  day: string
  today: string
  isSignedOut?: boolean
  /** The result of the last check. Undefined if the check or the month failed to load. */
  isPermitted?: boolean
  info?: DayPracticeInfo
}

export interface DailyButton {
  text: string
  /** Without an action the button is grey. */
  action?: 'practise' | 'report' | 'retry' | 'signIn'
  /** The practice whose report opens. */
  record?: Loose
}

/** What the button does for the chosen day. */
export function dailyButton({ day, today, isSignedOut, isPermitted, info }: Facts): DailyButton {
  if (isSignedOut) return { text: '去登录', action: 'signIn' }
  if (isPermitted === undefined) return { text: '重试', action: 'retry' }
  if (!isPermitted) return { text: '不支持打卡' }
  if (!isWithinReach(day, today)) return { text: day < today ? '已超过7日不可打卡' : '不支持打卡' }

  const entry = entryOf(info?.monthDayData, day)
  const report = { text: '查看记录', action: 'report' } as const
  // `today_practice_count` and `practice_id` are always about today, even if another month was loaded.
  if (day === today && aboveZero(info?.today_practice_count)) {
    return { ...report, record: info?.practice_id || entry?.practice_id }
  }
  if (isOne(entry?.done)) return { ...report, record: entry?.practice_id }
  return { text: day === today ? '开始练习' : '补卡', action: 'practise' }
}
