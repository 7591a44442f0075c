import type { SortType } from '@/common/api/product'

/** The order of a list, as its request says it. */
export interface Sort<Type extends string = SortType> {
  sortType: Type
  pricesort: 'asc' | 'desc'
}

/** A key of the sort bar. */
export interface SortKey<Type extends string = SortType> {
  label: string
  type: Type
  /** Sorts either way, and shows which. */
  flips?: boolean
}

export const firstSort = { sortType: 'sort', pricesort: 'desc' } as const

export const productKeys: SortKey[] = [
  { label: '综合', type: 'sort' },
  { label: '最新', type: 'create_time' },
  { label: '销量', type: 'real_sales', flips: true },
  { label: '价格', type: 'sort_price', flips: true },
]

/** The keys that flip share one direction: each of them turns it round, whichever was tapped before. */
export const sortAfter = <Type extends string>({ pricesort }: Sort<Type>, key: SortKey<Type>): Sort<Type> => ({
  sortType: key.type,
  pricesort: key.flips && pricesort !== 'asc' ? 'asc' : 'desc',
})
