import { goPageWithLogin, goPageWithShareId } from '@/common/utils/goPage'

/** The ways through the Q&A centre. All but the list of topics lead a visitor to the sign-in page. */

const folder = '/pages/otherPackage/qaCenterPage'

export const openTopics = () => goPageWithShareId({ url: `${folder}/qaTopicListPage`, params: { cat_id: 1 } })

const open = (page: string, params?: { id: number }) => goPageWithLogin({ url: `${folder}/${page}`, params })

export const openCentre = () => open('qaCenterPage')
export const openQuestion = () => open('qaDetailPage', { id: 1 })
export const openTopic = () => open('qaTopicDetailPage', { id: 1 })
export const openAnswerer = () => open('qaUserPage')
export const askAnswerer = () => open('qaAskToUserPage')
export const openSuccess = () => open('qaAskSuccessPage')
