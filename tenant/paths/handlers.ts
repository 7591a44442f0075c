import type { Sent, ServerPath } from '../../src/common/api/endpoint'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'

/** What a handler knows about the request, besides its fields. */
export interface Visit {
  world: World
  /** Undefined when the user is signed out. */
  user?: User
  /** Returns `user`, or refuses the request when the user is signed out. */
  me(): User
  /** The address at which the app is served, for links to its pages. */
  origin: string
}

/** The answers to a family's paths. They have the same types as the app's functions. */
export type Handlers<Paths extends { [Path in keyof Paths]: ServerPath }> = {
  [Path in keyof Paths]?: (sent: Sent<Paths[Path]>, visit: Visit) => ReturnType<Paths[Path]>
}
