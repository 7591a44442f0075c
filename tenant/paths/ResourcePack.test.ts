/*
 * Tests who may open the entries of a resource pack, and that progress in a video belongs to one
 * user. The helpers read a whole pack through its pages and open a single entry, so the tests can
 * set what the list promises against what opening does.
 */
import { expect, it } from 'vitest'
import type { PackSource } from '../../src/common/api/ResourcePack'
import { newcomer, owner, start, visitor } from './testWorld.ts'

const [sheets, files] = [1301, 1302]

const sourcesOf = async (pack_id: number, user = owner): Promise<PackSource[]> => {
  const { data, last_page } = await user('/ResourcePack/source', { pack_id })
  // The first reply tells how many pages remain: a last_page of 3 gives indexes 0 and 1, thus
  // pages 2 and 3, and a last_page of 1 asks for nothing more.
  const further = Array.from({ length: last_page - 1 }, (_, index) =>
    user('/ResourcePack/source', { pack_id, page: index + 2 }),
  )
  return [...data, ...(await Promise.all(further)).flatMap((page) => page.data)]
}

const open = (user: typeof owner, pack_id: number, { source_id }: PackSource) =>
  user('/ResourcePack/sourceDetail', { pack_id, source_id })

it.each([
  ['a visitor', visitor, [0]],
  ['a user without a membership', newcomer, [0]],
  ['a gold member', owner, [0, 4]],
])('opens to %s exactly the rows that the list shows as open', async (_, user, levels) => {
  for (const pack of [sheets, files])
    for (const source of await sourcesOf(pack, user)) {
      // The list's flag and the outcome of opening are held against the same expectation, so the
      // two cannot drift apart unnoticed.
      const isOpen = levels.includes(Number(source.pay_level_id))
      expect(source).toMatchObject({ is_open: Number(isOpen) })
      if (isOpen) expect(await open(user, pack, source)).toBeTruthy()
      else await expect(open(user, pack, source)).rejects.toThrow('请先开通会员')
    }
})

it('saves the position in a video for each user', async () => {
  const video = (await sourcesOf(files)).find(({ file_type }) => file_type === 'video')!
  const report = { pack_id: files, source_id: video.source_id, time: 77 }
  await owner('/pack/studyProgress', report)
  expect(await open(owner, files, video)).toMatchObject({ id: video.source_id, last_time: 77 })
  // Read as a second user, who must still be at 0 although the owner has just saved 77.
  expect(await open(newcomer, files, video)).toMatchObject({ last_time: 0 })
  await expect(visitor('/pack/studyProgress', report)).rejects.toThrow('未登录')
})

it('starts a practice of a question sheet only for users who have access to it', async () => {
  // The test relies on the seed order: the first sheet must be open to newcomer and the third
  // closed.
  const [free, , closed] = await sourcesOf(sheets)
  const sheet = { product_id: sheets, practice_type: 'packquestion', version: 2 }
  const question_ids = await open(newcomer, sheets, free)
  await start({ ...sheet, target_id: free.source_id, question_ids })
  await expect(start({ ...sheet, target_id: closed.source_id })).rejects.toThrow('请先开通会员')
})
