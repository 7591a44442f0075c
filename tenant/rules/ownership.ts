/** Who owns which product. Every product that a user buys, claims, redeems or gets as a gift goes through `grant`. */
import type { Loose } from '../../src/common/api/records'
import type { OwnedProduct } from '../../src/common/api/user'
import type { Specification, Ware } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { day, dayAfter } from './dates.ts'
import { isPeriod, scheduleOf } from './periods.ts'
import { unitPrice } from './pricing.ts'
import { wareOf } from './products.ts'
import { asNullable, rowOf } from './rows.ts'

/** The user's product, or period of a camp, if it hasn't expired. Without `period`, any period counts. */
export const holdingOf = (user: User | undefined, product: number, period?: number) =>
  user?.has.products.find(
    (held) =>
      held.product_id === product && (!period || asNullable(held.product.spe)?.id === period) && held.end_time >= day(),
  )

/**
 * Gives the user a product in one of its specifications, by default the first. For the same time, it also gives
 * everything that a class or a bundle contains. If the user already has one of these, it lasts longer. Each of the
 * `pieces` adds the full time.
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

/** Adds a row. If the user already has one for the same product, the one that lasts longer stays. */
function keep({ has }: User, row: OwnedProduct) {
  if (has.products.some(({ id, end_time }) => id === row.id && end_time >= row.end_time)) return
  has.products = [row, ...has.products.filter(({ id }) => id !== row.id)]
}

/** Adds the products of another account that is merged into this one. */
export function takeOver(user: User, products: OwnedProduct[]) {
  for (const row of products) keep(user, row)
}
