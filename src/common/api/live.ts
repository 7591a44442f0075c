import { family, type Untyped } from './endpoint'

export interface LivePaths {
  '/live/getLiveUser': Untyped
  '/live/getSign': Untyped
  '/live/getBjyToken': Untyped
  '/live/getMonthCalendar': Untyped
  '/live/classLiveList': Untyped
  '/live/list': Untyped
}

const endpoint = family<LivePaths>()

export const apiLiveGetLiveUser = endpoint('/live/getLiveUser', { delay: 2000 })
export const apiLiveGetSign = endpoint('/live/getSign')
export const apiLiveGetBjyToken = endpoint('/live/getBjyToken')
export const apiLiveGetMonthCalendar = endpoint('/live/getMonthCalendar', { login: false })
export const apiLiveClassLiveList = endpoint('/live/classLiveList')
export const apiLiveList = endpoint('/live/list')
