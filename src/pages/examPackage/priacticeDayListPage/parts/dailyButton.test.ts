import { expect, it } from 'vitest'
import type { DayPracticeInfo } from '@/common/api/questionBank'
import { dailyButton } from './dailyButton'

const today = '2025-03-04'

const info = (today_practice_count: number): DayPracticeInfo => ({
  continuous_clock_num: 0,
  total_clock_num: 1,
  today_practice_count,
  practice_id: today_practice_count ? 44 : '',
  monthDayData: [
    { full_date: '2025-03-02', done: '1', replacement: 0, practice_id: 22 },
    { full_date: '2025-03-03', done: 0, replacement: 0, practice_id: '' },
  ],
})

it.each([
  [today, 0, true, { text: '开始练习', action: 'practise' }],
  [today, 2, true, { text: '查看记录', action: 'report', record: 44 }],
  [today, 1, false, { text: '不支持打卡' }],
  ['2025-03-03', 1, true, { text: '补卡', action: 'practise' }],
  ['2025-03-02', 1, true, { text: '查看记录', action: 'report', record: 22 }],
  ['2025-02-25', 0, true, { text: '补卡', action: 'practise' }],
  ['2025-02-24', 0, true, { text: '已超过7日不可打卡' }],
  ['2025-02-24', 0, false, { text: '不支持打卡' }],
  ['2025-04-01', 0, true, { text: '不支持打卡' }],
  [today, 0, undefined, { text: '重试', action: 'retry' }],
])('on 4 March, for %s, with %i practices done today and permitted: %s', (day, count, isPermitted, button) => {
  expect(dailyButton({ day, today, isPermitted, info: info(count) })).toEqual(button)
})
