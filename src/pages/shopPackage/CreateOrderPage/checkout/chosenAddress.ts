import { userStore } from '@/common/store/user_store'
import { ShownError, unseen } from '@/platform/errors'

/** Returns the id of the address that the order is sent to. Throws if the user has none. */
export async function chosenAddress() {
  const user = userStore()
  const isChosen = !!user.currentAddress
  // The addresses may still be loading, or may have failed to load.
  if (!user.getAddress) await unseen(user.getMyAddress())
  // The user may have deleted the chosen address on another device. They must see the default one before anything goes there.
  if (!user.getAddress || (isChosen && !user.currentAddress)) throw new ShownError('请选择收货地址')
  return user.getAddress.id
}
