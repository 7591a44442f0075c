import { inject, type InjectionKey } from 'vue'
import type { Coupons } from '../parts/useCoupons'

/** What a block may know of the page that it stands on. */
export interface Host {
  /** The search widget draws the page's header. */
  searchIsHeader: boolean
  coupons: Coupons
}

export const hostKey: InjectionKey<Host> = Symbol('host')

export const useHost = () => inject(hostKey)!
