import type { ProductSummary } from '../../src/common/api/records'
import type { User } from '../state/user.ts'
import { now } from './dates.ts'

/** The balance of points is what the log adds up to. */
export const pointsOf = ({ has }: User) =>
  has.points.reduce((total, { type, integral }) => total + Number(integral) * (type === 'add' ? 1 : -1), 0)

/** What a piece earns its buyer. */
export const pointsFor = ({ sale_price }: ProductSummary) => Math.floor(Number(sale_price))

export const bookPoints = ({ has }: User, type: 'add' | 'minus', integral: number, name: string, remark: string) =>
  has.points.unshift({ type, integral, name, remark, create_time: now() })
