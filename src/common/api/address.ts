import { family, type Untyped } from './endpoint'

export interface Address {
  id: number
  /** 1 marks the default address. */
  default: number
}

export interface AddressPaths {
  '/address/list': () => Address[]
  '/address/thirdarea': Untyped
  '/address/editAddress': Untyped
  '/address/idAddress': Untyped
  '/address/deleteAddress': Untyped
}

const endpoint = family<AddressPaths>()

export const apiAddressList = endpoint('/address/list')
export const apiAddressThirdarea = endpoint('/address/thirdarea')
export const apiAddressEditAddress = endpoint('/address/editAddress', { delay: 2000 })
export const apiAddressIdAddress = endpoint('/address/idAddress')
export const apiAddressDeleteAddress = endpoint('/address/deleteAddress', { delay: 2000 })
