import type { Loose } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'
import { storage } from '@/platform/storage'

/** To be said before a day's set is asked for: when the server refuses, its prompt offers the bank that is stored. */
export const offerOnRefusal = (bank: Loose) => storage.set('q_id', bank)

/** Opens the daily practice of a bank and a day. */
export function openDayPractice(bank: Loose, day: string, more?: Record<string, Loose>) {
  offerOnRefusal(bank)
  return goPageWithLogin({
    url: '/pages/examPackage/examCenterPage/dayPracticePage',
    params: { id: bank, title: '每日一练', comeform: 'day', practice_type: 'day', exam_type: day, ...more },
  })
}
