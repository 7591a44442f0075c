import type { Loose } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'

/** The two pages of a bargain open each other. */

export const openProgress = (id: Loose) =>
  goPageWithShareId({ url: '/pages/schedulePackage/bargainDetailPage/bargainDoingDetailPage', params: { id } })

export const returnToOffer = (id: Loose) =>
  goPageWithShareId({
    url: '/pages/schedulePackage/bargainDetailPage/bargainDetailPage',
    type: 'redirectTo',
    params: { id },
  })
