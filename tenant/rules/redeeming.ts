import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { now } from './dates.ts'
import { toClaim } from './gifts.ts'
import { admit } from './joining.ts'
import { grant } from './ownership.ts'
import { isGoods, wareOf } from './products.ts'
import { Refused } from './rows.ts'

/** Gives the user what a redeem code stands for, once. Goods become gifts, which wait until the user enters an address. */
export function redeem(world: World, user: User, code: string) {
  const given = world.redeemCodes.get(code)
  if (!given) throw new Refused('兑换码无效或已被使用')
  world.redeemCodes.delete(code)
  user.has.redeemed.unshift({ ...given, use_time: now() })
  if (!('course' in given)) return admit(world, user, given)
  for (const { product } of given.course) {
    if (isGoods(wareOf(world, product.id)))
      user.has.gifts.unshift(toClaim(world, { gift_id: world.newId(), id: product.id }))
    else grant(world, user, product.id)
  }
}
