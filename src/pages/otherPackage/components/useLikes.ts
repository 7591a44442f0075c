import { apiArticleCommentLike } from '@/common/api/article'
import type { Loose } from '@/common/api/records'
import { isValue } from '@/common/utils/loose'

/** Returns a function that likes a record, or removes the like. `type` is a LikeTarget. The record must be reactive. */
export function useLikes(type: number) {
  const underWay = new Set<Loose>()

  return async (record: { id: Loose; like: Loose; is_like: Loose }) => {
    if (underWay.has(record.id)) return
    underWay.add(record.id)
    try {
      await apiArticleCommentLike({ id: record.id, type })
      const isNew = isValue(record.is_like, 0)
      Object.assign(record, { is_like: Number(isNew), like: Number(record.like) + (isNew ? 1 : -1) })
    } finally {
      underWay.delete(record.id)
    }
  }
}
