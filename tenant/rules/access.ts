import type { Ware } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { isPaidMember } from './benefits.ts'
import { accessTo, mayUse } from './library.ts'
import { holdingOf } from './ownership.ts'
import { isGoods } from './products.ts'

/** Whether a product is open to somebody: he owns it, or it is free for members like him. Goods are only ever bought. */
export function mayStudy({ library }: World, user: User | undefined, ware: Ware) {
  if (!user || isGoods(ware)) return false
  if (library.banks.some(({ id }) => id === ware.id)) return mayUse(accessTo(library, ware.id, user), user)
  return !!holdingOf(user, ware.id) || (!!ware.product.is_user_free && isPaidMember(user))
}
