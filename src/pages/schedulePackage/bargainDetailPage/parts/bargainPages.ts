import type { Loose } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'

/** Opens the two pages of a bargain: its progress and its offer. */

export const openProgress = (id: Loose) =>
  goPageWithShareId({ url: '/pages/schedulePackage/bargainDetailPage/bargainDoingDetailPage', params: { id } })

export const returnToOffer = (id: Loose) =>
  goPageWithShareId({
    url: '/pages/schedulePackage/bargainDetailPage/bargainDetailPage',
    type: 'redirectTo',
    params: { id },
  })
