import { globalStore } from '@/common/store/global_store'
import { callPhone } from '@/platform/runtime'
import { goPageWithShareId } from './goPage'
import { isOne } from './loose'

/** Contacts customer service: calls the tenant, or opens the page of their service account. */
export async function goService() {
  const service = globalStore().systemInfos.service_info
  if (service && isOne(service.tel_default)) dial(service.tel)
  else await goPageWithShareId({ url: '/pages/shopPackage/ShopDetailPage/kefu' })
}

/** Calls a booking school. */
export function goScheduleService(phone?: string) {
  console.info(`电话号码：${phone ?? ''}`)
  if (phone) dial(phone)
}

/** Calls the number that all schools share. */
export const callSchools = () => goScheduleService(globalStore().systemInfos.service_tel)

/** Only logs whether the phone could call, because the user sees that on the screen. */
export function dial(phone: string) {
  console.info(callPhone(phone) ? '拨号成功' : '拨号失败')
}
