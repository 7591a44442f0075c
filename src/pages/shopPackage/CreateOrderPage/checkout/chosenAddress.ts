import { userStore } from '@/common/store/user_store'
import { ShownError } from '@/platform/errors'

/** The id of the address that a parcel goes to. Ends what needs one while the buyer has chosen none. */
export function chosenAddress() {
  const address = userStore().getAddress
  if (!address) throw new ShownError('请选择收货地址')
  return address.id
}
