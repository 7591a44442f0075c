import type { ServerPath } from '../src/common/api/endpoint'
import type { User, World } from './world.ts'

/** What a handler knows of the request besides its fields. */
export interface Visit {
  world: World
  /** Who is signed in. Refuses whoever isn't. */
  me(): User
  token?: string
}

type Fields<Path extends ServerPath> = Path extends () => unknown ? object : Parameters<Path>[0]

/** Answers to a family's paths, held to the same types as the app's functions. */
export type Handlers<Paths extends { [Path in keyof Paths]: ServerPath }> = {
  [Path in keyof Paths]?: (sent: Fields<Paths[Path]>, visit: Visit) => ReturnType<Paths[Path]>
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
