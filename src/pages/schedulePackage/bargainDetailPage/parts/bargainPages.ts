import type { Loose } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'

/** The two pages of a bargain open each other. */

const folder = '/pages/schedulePackage/bargainDetailPage'

export const progressPage = `${folder}/bargainDoingDetailPage`

export const openProgress = (id: Loose) => goPageWithShareId({ url: progressPage, params: { id } })

export const returnToOffer = (id: Loose) =>
  goPageWithShareId({ url: `${folder}/bargainDetailPage`, type: 'redirectTo', params: { id } })
