/*
 * Reads and changes the addresses kept in `has.addresses`. Saving writes no default flag to a row:
 * `defaultAddress` on the user holds the id of one row, and `addressesOf` turns it into 1 or 2
 * when the list is read. An order takes four fields of a row, without its id.
 */
import type { Address, AddressPaths, Destination } from '../../src/common/api/address'
import type { Loose, ProductSummary } from '../../src/common/api/records'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { isShipped } from './pricing.ts'
import { isSame, Refused, rowOf } from './rows.ts'

export const addressesOf = ({ has, defaultAddress }: User) =>
  has.addresses.map((each): Address => ({ ...each, default: each.id === defaultAddress ? 1 : 2 }))

/**
 * The delivery address for an order of these products. The order gets a copy, so it keeps this address when the user
 * changes it later.
 */
export function destinationFor({ has }: User, products: ProductSummary[], id?: Loose): Destination | undefined {
  // No id, 0 and text that isn't a number all count as no choice, which only products without
  // shipping allow.
  if (!Number(id)) {
    if (products.some(isShipped)) throw new Refused('请选择收货地址')
    return undefined
  }
  const found = has.addresses.find((each) => isSame(each.id, id))
  if (!found) throw new Refused('收货地址不存在，请重新选择')
  const { name, phone, region, address } = found
  return { name, phone, region, address }
}

function check({ name, phone, region, address }: Destination) {
  if (!name?.trim()) throw new Refused('请输入收货人姓名')
  if (!/^1\d{10}$/.test(phone)) throw new Refused('请输入正确的手机号')
  if (!region?.trim()) throw new Refused('请选择收货人所在地区')
  if (!address?.trim()) throw new Refused('请输入收货人详细地址')
}

/** Fields that aren't sent keep their values. */
export function saveAddress(world: World, user: User, sent: Parameters<AddressPaths['/address/editAddress']>[0]) {
  const { addresses } = user.has
  const old = sent.id ? rowOf(addresses, sent.id) : undefined
  // The sent fields go last, so they win over stored ones. A new address has no `old`, so `check`
  // refuses whatever wasn't sent, before anything is stored.
  const { name, phone, region, address } = { ...old, ...sent } as Destination
  const saved = { id: old?.id ?? world.newId(), name, phone, region, address }
  check(saved)

  if (old) Object.assign(old, saved)
  else addresses.unshift(saved)
  // Another value, such as 2, clears the default only if this address holds it. Without `default`,
  // nothing changes.
  if (Number(sent.default) === 1) user.defaultAddress = saved.id
  else if (sent.default && user.defaultAddress === saved.id) user.defaultAddress = 0
  return rowOf(addressesOf(user), saved.id)
}

export function removeAddress({ has }: User, id: Loose) {
  has.addresses.splice(has.addresses.indexOf(rowOf(has.addresses, id)), 1)
}
