import { family, type Untyped } from './endpoint'

export interface ScheduleSellCardPaths {
  '/ScheduleSellCard/list': Untyped
  '/ScheduleSellCard/detail': Untyped
}

const endpoint = family<ScheduleSellCardPaths>()

export const apiScheduleSellCardList = endpoint('/ScheduleSellCard/list', { login: false })
export const apiScheduleSellCardDetail = endpoint('/ScheduleSellCard/detail', { login: false })
