import { family, type Untyped } from './endpoint'

export interface ScheduleCardPaths {
  '/ScheduleCard/list': Untyped
  '/ScheduleCard/detail': Untyped
  '/ScheduleCard/sure': Untyped
}

const endpoint = family<ScheduleCardPaths>()

export const apiScheduleCardList = endpoint('/ScheduleCard/list', { login: false })
export const apiScheduleCardDetail = endpoint('/ScheduleCard/detail', { login: false })
export const apiScheduleCardSure = endpoint('/ScheduleCard/sure')
