import type { ProductSummary } from '../../src/common/api/records'

/** Each product comes in one specification. */
export const specOf = ({ id }: ProductSummary) => ({ id: id * 10 + 1, name: '标准版' })
