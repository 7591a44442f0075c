/*
 * Checks the banks, the progress in their chapters, the wrong questions and the collected ones,
 * mostly by starting a practice, giving answers and reading the totals again. `start` returns a
 * `give` function that answers questions within that practice. Ids are built from each other: bank
 * 501 has chapter 50121, whose first question is 501210001.
 */
import { expect, it } from 'vitest'
import { newcomer, owner, start, unpaidMember, visitor } from './testWorld.ts'

const chapter = (target_id: number) => ({ practice_type: 'chapter', target_id })
/**
 * Rows are found by id, so these checks don't depend on the order of the list. It returns
 * `undefined` if the row is missing.
 */
const withId = (rows: { id: number }[], wanted: number) => rows.find(({ id }) => id === wanted)

/** A chapter of bank 501 that has sub-chapters, and a question of the first and of the last of these. */
const [parent, firstChild, lastChild] = [50107, 50121, 50132]
const [inFirst, inLast] = [501210001, 501320001]

it('saves the order of the banks and the hidden ones for each user, and adds missing banks at the end', async () => {
  // Writes the list as one string with hidden banks in brackets, so that one comparison covers
  // both order and visibility.
  const banks = async (user: typeof owner) =>
    (await user('/question/questionNames')).list
      .map(({ id, is_select }: { id: number; is_select: number }) => (is_select ? id : `(${id})`))
      .join(' ')
  const save = (...content: object[]) => newcomer('/question/joinQuestionLog', { id: 501, content })

  // Bank 502 isn't sent, so it has to turn up at the end, and shown. The flags come as booleans
  // and as numbers, and one id as a string.
  await save({ id: 503, is_select: true }, { id: 501, is_select: false }, { id: '504', is_select: 1 })
  // Both refused requests must leave the saved order as it was, which the comparison after them
  // proves.
  await expect(save({ id: 503, is_select: 0 })).rejects.toThrow('至少保留一个题库')
  await expect(save({ id: 301, is_select: 1 })).rejects.toThrow('记录不存在')
  expect(await banks(newcomer)).toBe('503 (501) 504 502')
  expect([await banks(owner), await banks(visitor)]).toEqual(['501 502 503 504', '501 502 503 504'])
})

it.each([
  ['an owned bank', owner, 50103, 1, ''],
  ['a bank for sale', newcomer, 50103, 0, '需开通题库'],
  ['a bank for sale, on trial', newcomer, 50101, 0, ''],
  ["a members' bank", unpaidMember, 50202, 2, '请先开通会员'],
  ['a bank that comes with a level that the user does not have', owner, 50302, 0, '需开通题库'],
])('starts or refuses a chapter of %s', async (_, user, id, new_power, refusal) => {
  // The bank id is the chapter id without its last two digits: 50103 / 100 rounds down to 501.
  expect(await user('/question/index', { id: Math.floor(id / 100) })).toMatchObject({ new_power })
  // Fetching a chapter's questions and starting a practice are separate paths that must agree. As
  // a function, it sends the requests only when the expectations are ready to take a rejection.
  const starts = () => [user('/question/chapterQuestion', { chapter_id: id }), start(chapter(id), user)]
  if (refusal) await Promise.all(starts().map((each) => expect(each).rejects.toThrow(refusal)))
  else await Promise.all(starts())
})

it('opens the banks that recommend a level when the user gets it', async () => {
  // The privilege is read before and after the code is used, which shows that the code made the
  // difference.
  expect(await newcomer('/question/isGoOpenLevel', { key: 4 })).toBe(0)
  await newcomer('/user/markingCode', { code: 'HUIYUAN5' })
  expect(await newcomer('/question/isGoOpenLevel', { key: 4 })).toBe(1)
  for (const [id, chapterId] of [
    [502, 50202],
    [503, 50302],
  ]) {
    // Level 5 must be recommended to a visitor on the bank's page, and the newcomer who now has it
    // must be able to start a chapter there.
    expect(withId((await visitor('/question/index', { id })).rec_levels, 5)).toBeDefined()
    await start(chapter(chapterId))
  }
})

it("counts only the latest answer to a question as progress, but all of today's answers in the statistics", async () => {
  await (await start(chapter(50101))).give(501010001, 'A')
  const { give } = await start(chapter(50101))
  // The second answer to the same question replaces the first one in the progress but not in the
  // statistics.
  await give(501010001, 'C')
  await give(501010003, 't')
  const { chapters, statistics } = await newcomer('/question/index', { id: 501 })
  // Progress sees two questions, one of them right, which is 50 percent. The statistics see three
  // answers, one of them right, which rounds to 33.
  expect(chapters[0]).toMatchObject({ practice_number: 2, right_rate: 50 })
  expect(statistics).toMatchObject({ total_count: 3, right_count: 1, rate: 33 })
})

it('resets the progress in a chapter and its sub-chapters, and nothing else', async () => {
  const done = async (id: number, pid?: number) =>
    withId(await owner('/question/chapters', { product_id: 501, pid, version: 3, page: 1 }), id)
  // Collects what the reset must not touch: the progress in another chapter, the answers of an
  // earlier practice and the wrong questions of the reset chapter.
  const rest = async () => [
    await done(50103),
    await owner('/question/getAnswerResult', { practice_id: 7221 }).then(({ detail }) => detail),
    await owner('/question/getWrongQuestionIds', { chapter_id: parent, count: 50 }),
  ]
  const { give } = await start(chapter(parent), owner)
  await give(inFirst, 'C')
  // Taken after the answer above, so that this answer isn't mistaken for an effect of the reset.
  const before = await rest()

  await owner('/question/resetChapterProcess', { chapter_id: parent })
  // Sub-chapters are listed only under their parent, so the second row needs `pid`.
  for (const row of [await done(parent), await done(firstChild, parent)]) {
    expect(row).toMatchObject({ practice_number: 0, right_rate: 0 })
  }
  expect(await rest()).toEqual(before)

  // Answers to a practice that was open during the reset count again.
  await give(inFirst, 'C')
  expect(await done(parent)).toMatchObject({ practice_number: 1, right_rate: 100 })
})

it('counts the wrong questions of sub-chapters in their chapter, and those that the user has corrected', async () => {
  const wrong = async (pid = 0) => (await newcomer('/question/wrongChapters', { product_id: 501, pid })).list
  expect(await wrong()).toEqual({ data: [], current_page: 1, last_page: 1 })

  const { give } = await start({ practice_type: 'weak', question_ids: [inFirst, inLast] })
  await give(inFirst, 'A')
  await give(inLast, 'A')
  // The question is corrected in a second practice, so its earlier wrong answer remains in the
  // first.
  await (await start({ practice_type: 'wrong', question_ids: [inFirst] })).give(inFirst, 'C')

  // Two questions were once wrong and one still is, which leaves 2 - 1 = 1 as corrected. Only the
  // two sub-chapters that hold such questions are counted.
  expect((await wrong()).data).toMatchObject([
    { id: parent, sub_chapter_count: 2, wrong_num: 1, wrong_practice_num: 1 },
  ])
  // The first sub-chapter stays in the list with 0, because its question was wrong at some time.
  expect((await wrong(parent)).data).toMatchObject([
    { id: firstChild, wrong_num: 0 },
    { id: lastChild, wrong_num: 1 },
  ])
  expect(await newcomer('/question/getWrongQuestionIds', { chapter_id: parent, count: 10 })).toEqual([inLast])
})

it('returns the collected questions in pages, latest first, and those of one chapter as ids', async () => {
  const collected = (more?: object) => owner('/QuestionCollect/my', { product_id: 501, page: 1, ...more })
  // Collected last, so it must come first in the lists below.
  await owner('/question/addCollect', { question_id: 501320002 })
  const { data, last_page } = await collected()
  // Without a limit a page has 10 rows, and three pages are needed for all of them.
  expect([data.length, last_page]).toEqual([10, 3])
  expect(data[0]).toMatchObject({ question_id: 501320002, chapter: '古典园林与世界遗产' })

  const { list } = await owner('/QuestionCollect/chapters', { product_id: 501, page: 1 })
  expect(withId(list.data, parent)).toMatchObject({ collect_num: 13, sub_chapter_count: 12 })
  // With a chapter the answer is a plain array of ids instead of a page object.
  expect(await collected({ chapter_id: parent, limit: 13 })).toHaveLength(13)
  expect(await collected({ chapter_id: lastChild, limit: 2 })).toEqual([501320002, inLast])
})
