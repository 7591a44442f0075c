import type { Loose, PayType } from '@/common/api/records'
import { aboveZero, isOne } from '@/common/utils/loose'

interface Offer {
  isIos: boolean
  /** The user can pay with the balance. */
  isBlance: boolean
  balance: Loose
  /** The phone payments that the tenant allows. */
  allowed?: { wx: Loose; ali: Loose }
}

/** The methods that the user can choose from, in their order. */
export function payMethods({ isIos, isBlance, balance, allowed }: Offer): PayType[] {
  const methods: PayType[] = []
  if (isIos || (isBlance && aboveZero(balance))) methods.push('yue')
  if (isOne(allowed?.wx)) methods.push('wx')
  if (isOne(allowed?.ali)) methods.push('ali')
  return methods
}

export function defaultPayMethod({ isIos, isBlance, allowed }: Omit<Offer, 'balance'>): PayType | undefined {
  if (isIos && isBlance) return 'yue'
  if (isOne(allowed?.ali)) return 'ali'
  if (isOne(allowed?.wx)) return 'wx'
}

/** On an iPhone the user can also choose an empty balance. They have to top it up first. */
export const needsTopUp = (method: PayType, { isIos, balance }: Pick<Offer, 'isIos' | 'balance'>) =>
  isIos && method === 'yue' && Number(balance) === 0
