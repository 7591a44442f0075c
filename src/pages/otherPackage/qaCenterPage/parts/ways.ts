import { goPageWithLogin } from '@/common/utils/goPage'

/** The ways through the Q&A centre. Who isn't signed in gets to the sign-in page. */

const open = (page: string, params?: { id: number }) =>
  goPageWithLogin({ url: `/pages/otherPackage/qaCenterPage/${page}`, params })

export const openCentre = () => open('qaCenterPage')
export const openQuestion = () => open('qaDetailPage', { id: 1 })
export const openTopic = () => open('qaTopicDetailPage', { id: 1 })
export const openAnswerer = () => open('qaUserPage')
export const askAnswerer = () => open('qaAskToUserPage')
export const openSuccess = () => open('qaAskSuccessPage')
