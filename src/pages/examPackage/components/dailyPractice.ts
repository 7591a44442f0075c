import type { Loose } from '@/common/api/records'
import { goPageWithLogin } from '@/common/utils/goPage'
import { storage } from '@/platform/storage'

/** Call this before loading a day's set. If the server refuses, the prompt offers the bank that is stored here. */
export const offerOnRefusal = (bank: Loose) => storage.set('q_id', bank)

export function openDayPractice(bank: Loose, day: string, more?: Record<string, Loose>) {
  offerOnRefusal(bank)
  return goPageWithLogin({
    url: '/pages/examPackage/examCenterPage/dayPracticePage',
    params: { id: bank, title: '每日一练', comeform: 'day', practice_type: 'day', exam_type: day, ...more },
  })
}
