import type { PackFile, PackSource } from '../../src/common/api/ResourcePack'
import type { Loose } from '../../src/common/api/records'
import { packTypes, type Pack, type PackEntry } from '../state/pack.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { keepSecond, lessonTypeNames, studyOf } from './lessons.ts'
import { setOf } from './library.ts'
import { isPaidMember } from './membership.ts'
import { summaryOf, wareOf } from './products.ts'
import { Refused, rowOf } from './rows.ts'

const isOfSheets = ({ record }: Pack) => record.pack_type === packTypes.questionSheets

const isOpen = ({ level }: PackEntry, user?: User) => !level || isPaidMember(user, level)

function productRowOf(world: World, { id }: PackEntry): PackSource {
  const ware = wareOf(world, id)
  return { source_id: id, extra: { tags: ware.showcase.tags, ...summaryOf(world, ware) } }
}

const gateOf = ({ levels }: World, entry: PackEntry, user?: User) => ({
  is_open: Number(isOpen(entry, user)),
  study_way: entry.level ? 1 : 0,
  pay_level_id: entry.level ?? 0,
  level_name: entry.level ? rowOf(levels, entry.level).name : '',
})

/** A row of a pack's list. The app loads its file or its questions separately, see `packSourceFor`. */
export function packRowOf(world: World, pack: Pack, entry: PackEntry, user?: User): PackSource {
  const { id, file } = entry
  if (file) {
    const { name, file_type } = file
    const extra = { name, type_name: lessonTypeNames[file_type] }
    return { source_id: id, file_name: name, file_type, ...gateOf(world, entry, user), extra }
  }
  if (!isOfSheets(pack)) return productRowOf(world, entry)
  const { name, questions } = setOf(world.library, 'packquestion', id)
  const extra = { name, q_number: questions.length }
  return { source_id: id, type_name: '习题单', ...gateOf(world, entry, user), extra }
}

/** Refuses entries that need a higher member level than the user has. */
function entryFor(entries: PackEntry[], user: User | undefined, id?: Loose) {
  const entry = rowOf(entries, id)
  if (!isOpen(entry, user)) throw new Refused('请先开通会员')
  return entry
}

/** The file that the user wants to study. */
function fileFor({ entries }: Pack, user: User | undefined, id: Loose) {
  const entry = entryFor(entries, user, id)
  if (!entry.file) throw new Refused('该资源不能直接学习')
  return { ...entry.file, id: entry.id }
}

/** The content of a row: a file, or the question ids of a question sheet. */
export function packSourceFor(world: World, pack: Pack, user: User | undefined, id: Loose): PackFile | number[] {
  if (isOfSheets(pack)) return setOf(world.library, 'packquestion', entryFor(pack.entries, user, id).id).questions
  const { content, seconds, ...file } = fileFor(pack, user, id)
  return {
    ...file,
    text_content: content,
    last_time: studyOf(user, { id: file.id, seconds }).last_time,
    ...(file.file_type === 'live_video' && { video_id: 78_000_000 + file.id, player_token: `player-${file.id}` }),
  }
}

export const keepPackPlace = (pack: Pack, user: User, id: Loose, time: Loose) =>
  keepSecond(user, fileFor(pack, user, id), time)

/**
 * Refuses question sheets that the user has no access to. A practice doesn't say which pack its sheet is from, so this
 * searches all packs.
 */
export const admitToSheet = (packs: readonly Pack[], user: User, id?: Loose) =>
  entryFor(
    packs.flatMap(({ entries }) => entries),
    user,
    id,
  )
