import { family, type Untyped } from './endpoint'

export interface KnowStoreMessagePaths {
  '/KnowStoreMessage/list': Untyped
  '/KnowStoreMessage/detail': Untyped
}

const endpoint = family<KnowStoreMessagePaths>()

export const apiKnowStoreMessageList = endpoint('/KnowStoreMessage/list')
export const apiKnowStoreMessageDetail = endpoint('/KnowStoreMessage/detail')
