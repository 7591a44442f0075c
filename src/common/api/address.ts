import { family } from './endpoint'
import type { Loose } from './records'

/** Where a parcel goes. */
export interface Destination {
  name: string
  phone: string
  /** The names of province, city and district, joined by hyphens. */
  region: string
  address: string
}

export interface Address extends Destination {
  id: Loose
  /** 1: the default address, 2: any other. */
  default: Loose
}

/** A province with its cities, or a city with its districts. */
export interface RegionNode {
  name: string
  code: string
  sub?: RegionNode[]
}

export interface AddressPaths {
  '/address/list': () => Address[]
  '/address/thirdarea': () => RegionNode[]
  /** Saves an address, or adds one if there is no `id`. Can also make an address the default. */
  '/address/editAddress': (sent: (Omit<Address, 'id'> & { id?: Loose }) | { id: Loose; default: 1 }) => Address
  '/address/idAddress': (sent: { id: Loose }) => Address
  '/address/deleteAddress': (sent: { id: Loose }) => unknown
}

const endpoint = family<AddressPaths>()

export const apiAddressList = endpoint('/address/list')
export const apiAddressThirdarea = endpoint('/address/thirdarea')
export const apiAddressEditAddress = endpoint('/address/editAddress', { delay: 2000, recordedIn: '收货地址' })
export const apiAddressIdAddress = endpoint('/address/idAddress')
export const apiAddressDeleteAddress = endpoint('/address/deleteAddress', { changes: true, delay: 2000 })
