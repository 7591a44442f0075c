/*
 * Answers address book requests for the signed-in user. Every handler calls `me()`, which throws
 * when there is no user, so even the shared region list is closed to visitors.
 */
import type { AddressPaths } from '../../src/common/api/address'
import { addressesOf, removeAddress, saveAddress } from '../rules/addresses.ts'
import { rowOf } from '../rules/rows.ts'
import { regions } from '../seeds/addresses.ts'
import type { Handlers } from './handlers.ts'

export const address: Handlers<AddressPaths> = {
  '/address/list': (_, { me }) => addressesOf(me()),
  '/address/thirdarea': (_, { me }) => me() && regions,
  '/address/idAddress': ({ id }, { me }) => rowOf(addressesOf(me()), id),
  '/address/editAddress': (sent, { me, world }) => saveAddress(world, me(), sent),
  '/address/deleteAddress': ({ id }, { me }) => removeAddress(me(), id),
}
