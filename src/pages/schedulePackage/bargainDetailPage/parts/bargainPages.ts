import type { Loose } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'
import type { PagePath } from '@/routes'

/** The two pages of a bargain open each other. */

export const progressPage: PagePath = '/pages/schedulePackage/bargainDetailPage/bargainDoingDetailPage'

export const openProgress = (id: Loose) => goPageWithShareId({ url: progressPage, params: { id } })

export const returnToOffer = (id: Loose) =>
  goPageWithShareId({
    url: '/pages/schedulePackage/bargainDetailPage/bargainDetailPage',
    type: 'redirectTo',
    params: { id },
  })
