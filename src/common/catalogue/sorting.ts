import type { SortType } from '@/common/api/product'

/** The order of a list, as request fields. */
export interface Sort<Type extends string = SortType> {
  sortType: Type
  pricesort: 'asc' | 'desc'
}

/** A key of the sort bar. */
export interface SortKey<Type extends string = SortType> {
  label: string
  type: Type
  /** Sorts in both directions, and shows the current one. */
  flips?: boolean
}

export const firstSort = { sortType: 'sort', pricesort: 'desc' } as const

export const productKeys: SortKey[] = [
  { label: '综合', type: 'sort' },
  { label: '最新', type: 'create_time' },
  { label: '销量', type: 'real_sales', flips: true },
  { label: '价格', type: 'sort_price', flips: true },
]

/** All keys with `flips` share one direction: a tap on any of them reverses it, also if another key was active. */
export const sortAfter = <Type extends string>({ pricesort }: Sort<Type>, key: SortKey<Type>): Sort<Type> => ({
  sortType: key.type,
  pricesort: key.flips && pricesort !== 'asc' ? 'asc' : 'desc',
})
