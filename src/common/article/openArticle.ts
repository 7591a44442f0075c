import type { Loose } from '@/common/api/records'
import { goPageWithShareId } from '@/common/utils/goPage'

export const openArticle = (params: { id?: Loose; title?: string }) =>
  goPageWithShareId({ url: '/pages/shopPackage/InformationPage/InformationDetailPage', params })
