import { family } from './endpoint'

export interface AdvicePaths {
  '/advice/types': () => string[]
  /** `imgs` are picture addresses joined by commas. */
  '/advice/add': (sent: { type: string; content: string; phone: string; imgs: string }) => unknown
}

const endpoint = family<AdvicePaths>()

export const apiAdviceTypes = endpoint('/advice/types')
export const apiAdviceAdd = endpoint('/advice/add', { advice: '内容可能已经提交成功，请勿重复提交' })
