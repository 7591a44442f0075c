import { goPageWithLogin, type NavigationType, type PageParams } from '@/common/utils/goPage'
import { showModal, type Modal } from '@/platform/dialogs'

/** Opens the member centre. `params` can name a level or a savings card, as in `Opening`. */
export const goMemberCentre = (params?: PageParams, type?: NavigationType) =>
  goPageWithLogin({ url: '/pages/userPackage/MyUsercenterPage/MyUsercenterPage', type, params: { ...params } })

/** Tells the user that they need a membership, and offers to open the member centre. Returns whether the user has opened it. */
export async function offerMembership(words?: Modal, params?: PageParams) {
  const agreed = await showModal({
    title: '请先开通会员',
    content: '开通会员畅享更多会员权益！',
    cancel: true,
    confirmText: '开通会员',
    ...words,
  })
  if (agreed) await goMemberCentre(params)
  return agreed
}
