import { goPageWithLogin, goPageWithShareId } from '@/common/utils/goPage'
import type { PagePath } from '@/routes'

/** Opens the pages of the Q&A centre. Only the list of topics opens without signing in. */

export const openTopics = () =>
  goPageWithShareId({ url: '/pages/otherPackage/qaCenterPage/qaTopicListPage', params: { cat_id: 1 } })

const open = (url: PagePath, params?: { id: number }) => goPageWithLogin({ url, params })

/** This is intended: it opens another centre on top of the page, also with "返回主页". */
export const openCentre = () => open('/pages/otherPackage/qaCenterPage/qaCenterPage')
export const openQuestion = () => open('/pages/otherPackage/qaCenterPage/qaDetailPage', { id: 1 })
export const openTopic = () => open('/pages/otherPackage/qaCenterPage/qaTopicDetailPage', { id: 1 })
export const openAnswerer = () => open('/pages/otherPackage/qaCenterPage/qaUserPage')
export const askAnswerer = () => open('/pages/otherPackage/qaCenterPage/qaAskToUserPage')
export const openSuccess = () => open('/pages/otherPackage/qaCenterPage/qaAskSuccessPage')
