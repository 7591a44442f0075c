/** Who owns what. Whether a product is bought, claimed, redeemed or a gift, it becomes somebody's own through `grant`. */
import type { Loose } from '../../src/common/api/records'
import type { OwnedProduct } from '../../src/common/api/user'
import type { Specification, Ware } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { day, dayAfter } from './dates.ts'
import { isPeriod, scheduleOf } from './periods.ts'
import { unitPrice } from './pricing.ts'
import { wareOf } from './products.ts'
import { madeHere, rowOf } from './rows.ts'

/** A product, or one period of a camp, for as long as it is his. Without a period any will do. */
export const holdingOf = (user: User | undefined, product: number, period?: number) =>
  user?.has.products.find(
    (held) =>
      held.product_id === product && (!period || madeHere(held.product.spe)?.id === period) && held.end_time >= day(),
  )

/**
 * Gives a product in one of its specifications, by default the first, and for as long all that a class or a bundle holds.
 * What he has already lasts that much longer, and so does what is bought several times at once.
 */
export function grant(world: Pick<World, 'catalogue'>, user: User, product: number, specId?: Loose, pieces = 1) {
  const ware = wareOf(world, product)
  const spec = specId ? rowOf(ware.specs, specId) : ware.specs[0]
  const { days = 365, contents = ware.parts } = spec
  for (const part of contents.map((id) => wareOf(world, id))) hold(user, part, part.specs[0], days * pieces)
  hold(user, ware, spec, days * pieces)
}

function hold(user: User, ware: Ware, spec: Specification, days: number) {
  const { id, name, opensIn = 0 } = spec
  const spe = isPeriod(spec) ? { id, name, stage_str: scheduleOf(spec).stage_str } : undefined
  const held = holdingOf(user, ware.id, spe?.id)
  keep(user, {
    id: spe?.id ?? ware.id,
    product_id: ware.id,
    product: { ...ware.product, spe },
    sale_price: unitPrice(spec, ware),
    extra: held?.extra ?? `${day()} 加入`,
    end_time: held && !spe ? dayAfter(held.end_time, days) : day(opensIn + days),
  })
}

/** Of two rows for the same thing the one stays that lasts longer. */
function keep({ has }: User, row: OwnedProduct) {
  if (has.products.some(({ id, end_time }) => id === row.id && end_time >= row.end_time)) return
  has.products = [row, ...has.products.filter(({ id }) => id !== row.id)]
}

/** What another account of his has owned. */
export function takeOver(user: User, products: OwnedProduct[]) {
  for (const row of products) keep(user, row)
}
