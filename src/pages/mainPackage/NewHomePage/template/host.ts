import { inject, type InjectionKey } from 'vue'
import type { Coupons } from '../parts/useCoupons'

/** What a block can know about its page. */
export interface Host {
  /** True if the search block is the page's header. */
  searchIsHeader: boolean
  coupons: Coupons
}

export const hostKey: InjectionKey<Host> = Symbol('host')

export const useHost = () => inject(hostKey)!
