import type { Sent, ServerPath } from '../src/common/api/endpoint'
import type { Loose } from '../src/common/api/records'
import type { User } from './accounts.ts'
import type { World } from './world.ts'

/** What a handler knows of the request besides its fields. */
export interface Visit {
  world: World
  /** Who is signed in, if anybody is. */
  user?: User
  /** As `user`. Refuses whoever isn't signed in. */
  me(): User
}

/** Answers to a family's paths, held to the same types as the app's functions. */
export type Handlers<Paths extends { [Path in keyof Paths]: ServerPath }> = {
  [Path in keyof Paths]?: (sent: Sent<Paths[Path]>, visit: Visit) => ReturnType<Paths[Path]>
}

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

/** Ids are numbers on one side and texts on the other. */
export const isSame = (a: Loose | undefined, b: Loose | undefined) => String(a) === String(b)

/** The row that has this id. */
export function rowOf<Row extends { id: Loose }>(rows: readonly Row[], id: Loose) {
  const row = rows.find((each) => isSame(each.id, id))
  if (!row) throw new Refused('记录不存在')
  return row
}
