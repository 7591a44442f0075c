import { family, type Untyped } from './endpoint'

export interface ScheduleUserCardPaths {
  '/ScheduleUserCard/list': Untyped
}

const endpoint = family<ScheduleUserCardPaths>()

export const apiScheduleUserCardList = endpoint('/ScheduleUserCard/list')
