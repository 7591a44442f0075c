import type { Loose } from '../../src/common/api/records'
import type { Ware } from '../state/catalogue.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { day } from './dates.ts'
import { grant, holdingOf } from './ownership.ts'
import { isOnSale, isPeriod } from './periods.ts'
import { wareOf } from './products.ts'
import { isSame, Refused, rowOf } from './rows.ts'

/** The join-the-group activity with this id, if it still runs and gives this product. */
export const giveawayOf = ({ giveaways }: World, ware: Ware, activity?: Loose) =>
  giveaways.find(({ id, product, lastDay }) => isSame(id, activity) && product === ware.id && lastDay >= day())

interface Claim {
  product_id?: Loose
  attr_id?: Loose
  work_act_id?: Loose
}

/**
 * Grants a free specification, or one that an activity gives: any period of a camp, or the first specification of
 * another product.
 */
export function claimFree(world: World, user: User, { product_id, attr_id, work_act_id }: Claim) {
  const ware = wareOf(world, product_id)
  const isGiven = !!giveawayOf(world, ware, work_act_id) && !holdingOf(user, ware.id)
  const asked = attr_id ? [rowOf(ware.specs, attr_id)] : ware.specs
  const free = asked.filter((spec) => !spec.price || (isGiven && (isPeriod(spec) || spec === ware.specs[0])))
  const spec = free.find(isOnSale)
  // Refuse a second claim. Otherwise users could extend a free week again and again.
  if (holdingOf(user, ware.id, spec && isPeriod(spec) ? spec.id : undefined))
    throw new Refused('您已拥有该商品，无需再领取')
  if (!free.length) throw new Refused(work_act_id ? '活动不存在或已结束' : '该商品不能免费领取')
  if (!spec) throw new Refused('该营期不在报名时间内')
  grant(world, user, ware.id, spec.id)
}
