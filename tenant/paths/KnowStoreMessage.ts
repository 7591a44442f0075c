/*
 * Lists the store notices, which all users share, and keeps the ids of those that a user has
 * opened.
 */
import type { KnowStoreMessagePaths } from '../../src/common/api/KnowStoreMessage'
import { pageOf, rowOf } from '../rules/rows.ts'
import { storeNotices } from '../seeds/storeNotices.ts'
import type { Handlers } from './handlers.ts'

export const knowStoreMessage: Handlers<KnowStoreMessagePaths> = {
  '/KnowStoreMessage/list': (page, { me }) => {
    const { readNotices } = me().has
    // The slice keeps month, day, hour and minute, leaving out the year and the seconds.
    return pageOf(storeNotices, page).map(({ create_time, ...notice }) => ({
      ...notice,
      show_time: create_time.slice(5, 16),
      read_status: Number(readNotices.includes(notice.id)),
    }))
  },
  '/KnowStoreMessage/detail': (sent, { me }) => {
    const { id, title, create_time, content } = rowOf(storeNotices, sent.id)
    // This is what turns read_status to 1 in the list. An id pushed twice does no harm to
    // includes().
    me().has.readNotices.push(id)
    return { title, create_time, content }
  },
}
