/** Every price that the tenant names for a product comes from here. It is counted in fen, which add up exactly. */
import type { Loose } from '../../src/common/api/records'
import type { Specification, Terms } from '../state/catalogue.ts'

export const toFen = (yuan: Loose) => Math.round(Number(yuan) * 100)
export const toYuan = (fen: number) => fen / 100

/**
 * What so many pieces cost, in fen: `full` before all reductions, `due` after them.
 * The promotion lowers every piece; a multi-item rule then lowers the one piece that it names.
 */
export function priceLine({ price }: Pick<Specification, 'price'>, { promotion, zone = [] }: Terms, pieces = 1) {
  const each = Math.max(0, toFen(price) - toFen(promotion?.off ?? 0))
  const saved = zone
    .filter(({ number }) => Number(number) <= pieces)
    .reduce((sum, { discount }) => sum + each - Math.round((each * Number(discount)) / 10), 0)
  return { full: toFen(price) * pieces, due: each * pieces - saved }
}

/** What one piece costs at present, in yuan. */
export const unitPrice = (spec: Specification, terms: Terms) => toYuan(priceLine(spec, terms).due)
