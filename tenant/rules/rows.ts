import type { Loose, Maybe, NumberedPage } from '../../src/common/api/records'

/** Ends a request with a business status: 400 and a message unless said otherwise. */
export class Refused extends Error {
  constructor(
    message: string,
    readonly status = 400,
  ) {
    super(message)
  }
}

/** One page of a list, as the app asks for it. */
export const pageOf = <Row>(rows: Row[], { page = 1, limit = 10 }: { page?: number; limit?: number }) =>
  rows.slice((page - 1) * limit, page * limit)

/** One page of a list, and how many there are. An empty list has one. */
export const numberedPageOf = <Row>(rows: Row[], { page = 1, limit = 10 }): NumberedPage<Row> => ({
  data: pageOf(rows, { page, limit }),
  current_page: page,
  last_page: Math.ceil(rows.length / limit) || 1,
})

/** A record that the tenant has made itself: in here one that is missing is null, and nothing else. */
export const madeHere = <Record>(record: Maybe<Record> | undefined) => record as Record | null | undefined

/** Ids are numbers on one side and texts on the other. */
export const isSame = (a: Loose | undefined, b: Loose | undefined) => String(a) === String(b)

/** Several ids come joined by commas. */
export const isAmong = (id: number, ids: Loose = '') => String(ids).split(',').includes(String(id))

/** The row that has this id. */
export function rowOf<Row extends { id: Loose }>(rows: readonly Row[], id?: Loose) {
  const row = rows.find((each) => isSame(each.id, id))
  if (!row) throw new Refused('记录不存在')
  return row
}

/** Whether a search by name finds it. */
export const isNamed = (name: string, keyword = '') => name.toLowerCase().includes(keyword.trim().toLowerCase())

/** By what the key says, which may be a number or a text. Without a key the rows stay as they are. */
export const sorted = <Row>(rows: Row[], key?: (row: Row) => Loose | undefined, direction?: 'asc' | 'desc') =>
  key ? [...rows].sort((a, b) => (direction === 'asc' ? 1 : -1) * (Number(key(a)) - Number(key(b)))) : rows

/** Merged accounts have brought their rows one after the other. */
export const latestFirst = <Row extends { create_time: string }>(rows: Row[]) =>
  [...rows].sort((a, b) => b.create_time.localeCompare(a.create_time))

/** Takes an id out of a list, or puts it in front. */
export const toggled = (ids: number[], id: number) =>
  ids.includes(id) ? ids.filter((each) => each !== id) : [id, ...ids]
