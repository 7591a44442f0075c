/*
 * Serves resource packs: a pack's record, its entries by page, a single entry, and the place
 * reached in it. The packs come from the seeds, not from the world, and a visitor may read them,
 * but saving a place needs a signed-in user.
 */
import type { ResourcePackPaths } from '../../src/common/api/ResourcePack'
import { keepPackPlace, packRowOf, packSourceFor } from '../rules/packs.ts'
import { numberedPageOf, rowOf } from '../rules/rows.ts'
import { packs } from '../seeds/packs.ts'
import type { Handlers } from './handlers.ts'

export const resourcePack: Handlers<ResourcePackPaths> = {
  '/ResourcePack/detail': ({ pack_id }) => rowOf(packs, pack_id).record,
  '/ResourcePack/source': ({ pack_id, ...page }, { user, world }) => {
    const pack = rowOf(packs, pack_id)
    const { data, ...pages } = numberedPageOf(pack.entries, page)
    // The entries are shaped after the page is cut, and for this user, since what is open depends
    // on who asks.
    return { ...pages, data: data.map((entry) => packRowOf(world, pack, entry, user)) }
  },
  '/ResourcePack/sourceDetail': ({ pack_id, source_id }, { user, world }) =>
    packSourceFor(world, rowOf(packs, pack_id), user, source_id),
  '/pack/studyProgress': ({ pack_id, source_id, time }, { me }) =>
    keepPackPlace(rowOf(packs, pack_id), me(), source_id, time),
}
