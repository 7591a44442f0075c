import type { Loose, Maybe, NumberedPage } from '../../src/common/api/records'

/** Throw this to refuse a request. The app gets the status, and shows the message to the user. */
export class Refused extends Error {
  constructor(
    message: string,
    readonly status = 400,
  ) {
    super(message)
  }
}

export const pageOf = <Row>(rows: Row[], { page = 1, limit = 10 }: { page?: number; limit?: number }) =>
  rows.slice((page - 1) * limit, page * limit)

/** One page of a list, and the number of pages. An empty list has one page. */
export const numberedPageOf = <Row>(rows: Row[], { page = 1, limit = 10 }): NumberedPage<Row> => ({
  data: pageOf(rows, { page, limit }),
  current_page: page,
  last_page: Math.ceil(rows.length / limit) || 1,
})

/**
 * Narrows the type of a record of this server. For a missing record, it only sends null, and none of the other values
 * that the app accepts.
 */
export const asNullable = <Record>(record: Maybe<Record> | undefined) => record as Record | null | undefined

/** Compares ids, which may be numbers or texts. */
export const isSame = (a: Loose | undefined, b: Loose | undefined) => String(a) === String(b)

/** Whether an id is in a comma-separated list. */
export const isAmong = (id: number, ids: Loose = '') => String(ids).split(',').includes(String(id))

/** The row with this id. Refuses the request if there is none. */
export function rowOf<Row extends { id: Loose }>(rows: readonly Row[], id?: Loose) {
  const row = rows.find((each) => isSame(each.id, id))
  if (!row) throw new Refused('记录不存在')
  return row
}

/** Whether a name matches the keyword of a search. */
export const isNamed = (name: string, keyword = '') => name.toLowerCase().includes(keyword.trim().toLowerCase())

/** Sorts rows by a number, which `key` may return as a text. Without `key`, the rows keep their order. */
export const sorted = <Row>(rows: Row[], key?: (row: Row) => Loose | undefined, direction?: 'asc' | 'desc') =>
  key ? [...rows].sort((a, b) => (direction === 'asc' ? 1 : -1) * (Number(key(a)) - Number(key(b)))) : rows

/** Sorts rows by their time. After two accounts are merged, their rows aren't in order. */
export const latestFirst = <Row extends { create_time: string }>(rows: Row[]) =>
  [...rows].sort((a, b) => b.create_time.localeCompare(a.create_time))

/** Removes an id from a list, or adds it at the front. */
export const toggled = (ids: number[], id: number) =>
  ids.includes(id) ? ids.filter((each) => each !== id) : [id, ...ids]
