import { family, type Untyped } from './endpoint'

export interface AdvicePaths {
  '/advice/types': Untyped
  '/advice/add': Untyped
}

const endpoint = family<AdvicePaths>()

export const apiAdviceTypes = endpoint('/advice/types')
export const apiAdviceAdd = endpoint('/advice/add')
