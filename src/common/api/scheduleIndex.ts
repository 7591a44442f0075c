import { family, type Untyped } from './endpoint'

export interface ScheduleIndexPaths {
  '/scheduleIndex/shopList': Untyped
  '/scheduleIndex/thirdarea': Untyped
  '/scheduleIndex/shopInfo': Untyped
  '/ScheduleIndex/index': Untyped
}

const endpoint = family<ScheduleIndexPaths>()

export const apiScheduleIndexShopList = endpoint('/scheduleIndex/shopList', { login: false })
export const apiScheduleIndexThirdarea = endpoint('/scheduleIndex/thirdarea', { login: false })
export const apiScheduleIndexShopInfo = endpoint('/scheduleIndex/shopInfo', { login: false })
export const apiScheduleIndexIndex = endpoint('/ScheduleIndex/index', { login: false })
