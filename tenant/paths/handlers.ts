import type { Sent, ServerPath } from '../../src/common/api/endpoint'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'

/** What a handler knows of the request besides its fields. */
export interface Visit {
  world: World
  /** Who is signed in, if anybody is. */
  user?: User
  /** As `user`. Refuses whoever isn't signed in. */
  me(): User
  /** Where the app is served, for links that lead into it. */
  origin: string
}

/** Answers to a family's paths, held to the same types as the app's functions. */
export type Handlers<Paths extends { [Path in keyof Paths]: ServerPath }> = {
  [Path in keyof Paths]?: (sent: Sent<Paths[Path]>, visit: Visit) => ReturnType<Paths[Path]>
}
