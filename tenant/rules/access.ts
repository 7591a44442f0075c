import type { Ware } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { accessTo, mayUse } from './library.ts'
import { levelOf } from './membership.ts'
import { holdingOf } from './ownership.ts'
import { isGoods } from './products.ts'

const isFreeFor = (world: World, user: User, { id }: Ware) =>
  !!levelOf(world, user)?.exclusive_products.some((product) => product.id === id)

/**
 * Whether the user may study a product: they own it, they own a product that includes it, or it is free for their
 * member level. Goods can't be studied.
 */
export function mayStudy(world: World, user: User | undefined, ware: Ware) {
  const { library } = world
  if (!user || isGoods(ware)) return false
  if (library.banks.some(({ id }) => id === ware.id)) return mayUse(accessTo(library, ware.id, user), user)
  return [ware.id, ...ware.linked].some((id) => holdingOf(user, id)) || isFreeFor(world, user, ware)
}
