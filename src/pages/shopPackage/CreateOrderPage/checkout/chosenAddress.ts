import { userStore } from '@/common/store/user_store'
import { ShownError, unseen } from '@/platform/errors'

/** The id of the address that a parcel goes to. Ends what needs one while the buyer has chosen none. */
export async function chosenAddress() {
  const user = userStore()
  // the list may still be on its way, or have failed
  if (!user.getAddress) await unseen(user.getMyAddress())
  if (!user.getAddress) throw new ShownError('请选择收货地址')
  return user.getAddress.id
}
