/*
 * Tests practices from start to result, and what builds on their answers: wrong questions, notes,
 * collections, grading and reviews. `start` begins a practice for `newcomer`, unless another user
 * is given, and returns functions that answer, submit and read the result of that practice. Time
 * is faked in each test, so durations and days change only when a test moves the clock. The
 * question ids come from the seeds, and `single` has C as its right answer.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { findByMobile } from '../rules/accounts.ts'
import { wrongQuestionsOf } from '../rules/practices.ts'
import { newcomer, owner, renewWorld, start, unpaidMember } from './testWorld.ts'

const [single, multiple, trueOrFalse, written] = [501010001, 501010002, 501010003, 501010004]
/**
 * A question with two parts, which have ids of their own.
 */
const [listening, firstPart, secondPart] = [501010010, 5010100101, 5010100102]
const chapter = { practice_type: 'chapter', target_id: 50101 }

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

it('resumes a practice with the time used and the last answers, also those within a group', async () => {
  const { practice_id, give } = await start(chapter)
  expect(await give(single, 'A')).toEqual({ is_correct: 0 })
  // A second answer to the same question replaces the first.
  expect(await give(single, 'C')).toEqual({ is_correct: 1 })
  await give(multiple, 'A')
  vi.advanceTimersByTime(40_000)
  await give(firstPart, 'A')
  await give(listening, 1)
  // Sending no answer clears the earlier one, so `multiple` is missing from the detail below.
  await give(multiple)

  vi.advanceTimersByTime(3_600_000)
  // The hour since the last answer isn't counted: only the 40 seconds between the answers are. The
  // cleared question doesn't become the last one either.
  expect(await newcomer('/question/lastPractice', chapter)).toMatchObject({
    practice_id,
    last_question_id: listening,
    answer_time: 40,
    detail: [
      { question_id: single, answer_arr: ['C'], is_correct: 1 },
      { question_id: firstPart, answer_arr: ['A'], is_correct: 0 },
    ],
  })

  // The request above resumed the practice, so the clock runs again from there: 40 + 5 = 45
  // seconds.
  vi.advanceTimersByTime(5000)
  await give(secondPart, 'f')
  const { answer_time, detail } = await newcomer('/question/lastPractice', chapter)
  expect(answer_time).toBe(45)
  // The group itself appears in the detail now that its second part has an answer, too. Its own
  // answer is the 1 that was sent before.
  expect(detail).toContainEqual({ question_id: listening, answer_arr: [1], is_correct: 0 })
})

it("doesn't stop the clock of a paper while the user is away", async () => {
  const paper = { practice_type: 'exam', target_id: 501003 }
  const { give } = await start(paper, owner)
  await give(501030005, 'A')
  // No answer is sent in these two minutes, yet the time grows by 60 seconds each.
  for (const answer_time of [60, 120]) {
    vi.advanceTimersByTime(60_000)
    expect(await owner('/question/lastPractice', paper)).toMatchObject({ answer_time })
  }
})

it('scores a paper by its sections, and ignores answers after the hand-in', async () => {
  const paper = { practice_type: 'exam', target_id: 501003 }
  const { give, submit, result } = await start(paper, owner)
  await give(501030005, 'A')
  await give(501040004, 'f')
  // This question exists, but isn't part of the paper.
  await expect(give(trueOrFalse, 'f')).rejects.toThrow('题目不属于本次练习')
  await submit()

  const handedIn = await result()
  // The score isn't the share of right answers: 40 of 100 points stand beside a rate of 33. The
  // result calls the practice type `practice`, although it began as `exam`.
  expect(handedIn).toMatchObject({ practice_type: 'practice', score: 40, total_score: 100, correct_rate: 33 })
  expect(handedIn.detail[1].children).toMatchObject([{ detail: { index: 2, answer_arr: ['f'], is_correct: 1 } }])

  // Neither the late answer nor the second hand-in throws, but the result, including its time,
  // must stay the same.
  vi.advanceTimersByTime(10_000)
  await give(501030005, 'B')
  await submit()
  expect(await result()).toEqual(handedIn)
  // An id of 0 means that there is nothing to resume.
  expect(await owner('/question/lastPractice', paper)).toMatchObject({ practice_id: 0 })
})

it('gives a certificate for a passed exam, and only once', async () => {
  // The newcomer first needs access to the product to which the exam belongs.
  await newcomer('/product/getFreePower', { product_id: 1004 })
  const exam = { practice_type: 'professional', target_id: 1004 }
  // An exam handed in without answers isn't passed, and doesn't prevent a second attempt.
  expect((await (await start(exam)).submit()).certificate_img).toBeUndefined()

  const { give, submit } = await start(exam)
  await Promise.all([give(504010007, 'C'), give(504010029, 't'), give(504010032, 'B')])
  expect((await submit()).certificate_img).toContain('cert')
  // Handing in the same exam again must not add a second certificate.
  await submit()
  expect(await newcomer('/user/myCertificate', {})).toMatchObject({ total: 1 })
})

it('creates a daily practice without question ids', async () => {
  vi.setSystemTime('2025-03-10T12:00:00')
  // The day is sent without leading zeros, and comes back as 2025-03-09.
  const { id, question_ids } = await owner('/question/dayPractice', { id: 502, day: '2025-3-9' })
  // The empty list shows that the ids come from the set itself, which the result must repeat.
  const { result } = await start({ practice_type: 'day', target_id: id, question_ids: '' }, owner)
  expect(await result()).toMatchObject({ day: '2025-03-09', lib_id: 502, question_ids })
})

// Seven days back from 4 March is 25 February, which is still open. 24 February is too old and 5
// March is in the future. The last two banks are refused because the newcomer has no access to
// them.
it.each([
  [504, '2025-03-04', ''],
  [504, '2025-02-25', ''],
  [504, '2025-02-24', '最近7天'],
  [504, '2025-03-05', '最近7天'],
  [501, '2025-03-04', '开通题库'],
  [502, '2025-03-04', '开通会员'],
])(
  'on 4 March, a newcomer can begin the daily practice of bank %i for %s, or is refused with "%s"',
  async (id, day, refusal) => {
    vi.setSystemTime('2025-03-04T12:00:00')
    // The owner fetches the set, so that a refusal can come only from the newcomer's start.
    const set = await owner('/question/dayPractice', { id, day })
    // Not awaited here, because the next line expects either a rejection or a result.
    const begun = start({ practice_type: 'day', target_id: set.id })
    await (refusal ? expect(begun).rejects.toThrow(refusal) : expect(begun).resolves.toBeDefined())
  },
)

it('lists a wrong question until the user answers it rightly in a practice of wrong questions', async () => {
  const wrongOnes = () => newcomer('/question/getWrongQuestionIds', { chapter_id: 50101, count: 10 })
  await (await start(chapter)).give(single, 'A')
  // The right answer in a chapter practice doesn't take the question off the list; the one in a
  // `wrong` practice below does.
  await (await start(chapter)).give(single, 'C')
  expect(await wrongOnes()).toEqual([single])
  await (await start({ practice_type: 'wrong', question_ids: [single] })).give(single, 'C')
  expect(await wrongOnes()).toEqual([])
})

it.each(['detail', 'answer', 'submit', 'getAnswerResult', 'myWrong', 'addCollect'])(
  "refuses %s for another user's practice",
  async (path) => {
    const { practice_id } = await start(chapter, owner)
    // Has the fields for each of the six paths, so that the foreign practice is the reason for the
    // refusal.
    const sent = { practice_id, question_id: single, answer: ['A'] }
    await expect(newcomer(`/question/${path}`, sent)).rejects.toThrow('记录不存在')
  },
)

it("sends the user's answer only within a practice", async () => {
  // The practice 7201 is a seeded one of the owner's, and 0 stands for no practice.
  const detail = (practice_id: number) => owner('/question/detail', { question_id: single, practice_id })
  expect((await detail(7201)).user_answer).toEqual({ answer: ['C'] })
  expect(await detail(0)).not.toHaveProperty('user_answer')
})

// The expected power is 1 with access, 0 for a bank on sale and 2 for one that needs a membership.
it.each([
  ['an owned bank', owner, single, 1, true],
  ['a bank for sale', newcomer, single, 0, false],
  ["a members' bank", unpaidMember, 502010001, 2, false],
  ['the free bank', newcomer, 504010001, 1, true],
])('sends the analysis of %s only with access', async (_, user, question_id, power, mayRead) => {
  const record = await user('/question/detail', { question_id })
  // The double negation treats a missing analysis like an empty one.
  expect([record.power, !!record.analyze_power, !!record.analyze]).toEqual([power, mayRead, mayRead])
})

it('shows a private note only to its author, and lets nobody else change a public one', async () => {
  const question_id = trueOrFalse
  const notes = (user: typeof owner) => user('/question/note', { question_id })
  await owner('/question/addNote', { question_id, content: '须经委派', is_public: 0 })
  const [{ id: note_id }] = await notes(owner)
  expect(await notes(newcomer)).toEqual([])
  // To others, a private note doesn't exist, so they can't like it.
  await expect(newcomer('/question/noteLike', { note_id })).rejects.toThrow('记录不存在')

  // With a `note_id`, the same path changes a note instead of adding one. The flag is sent as text
  // here and as a number above; both must work.
  const change = { question_id, note_id, content: '第四十条', is_public: '1' }
  await owner('/question/addNote', change)
  await expect(newcomer('/question/addNote', change)).rejects.toThrow('记录不存在')
  await newcomer('/question/noteLike', { note_id })
  expect(await notes(newcomer)).toMatchObject([{ content: '第四十条', self: 0, is_like: 1, like: 1 }])
  // A second like takes the first one back, so the count returns to 0.
  await newcomer('/question/noteLike', { note_id })
  expect(await notes(owner)).toMatchObject([{ self: 1, like: 0 }])
})

it('adds a question to the collection and removes it, in one world only', async () => {
  const toggle = () => newcomer('/question/addCollect', { question_id: single, practice_id: 0 })
  const collected = () => newcomer('/user/myQuestionCollect', { product_id: 501 })
  await toggle()
  expect(await collected()).toMatchObject([{ question_id: single, title: '题型全览' }])
  await toggle()
  expect(await collected()).toEqual([])
  await toggle()
  // The question is in the collection at this point. It must be gone in the new world, which shows
  // that no collection is kept outside the world.
  renewWorld()
  expect(await collected()).toEqual([])
})

it('lets the AI grade by keywords, for paid members only', async () => {
  const sent = { question_id: written, answer: '分头寻找，再报告旅行社' }
  // The answer contains two keywords, which earn 4 of the 10 points.
  expect(await owner('/question/aiAnalysis', sent)).toMatchObject({
    keyword: '寻找、旅行社',
    point: 4,
    total_point: 10,
  })
  await expect(unpaidMember('/question/aiAnalysis', sent)).rejects.toThrow('请先开通会员')
})

it("picks each question once, only those that the user has access to, and the user's mistakes first", async () => {
  // The limit is far above the number of questions, so the lengths below count all that can be
  // picked.
  const weak = (lib_ids: string) => newcomer('/question/getWeakQuestions', { lib_ids, limit: 2000 })
  const [inFreeBank, inTrialChapters] = [41, 14]
  expect(await weak('501')).toHaveLength(inTrialChapters)
  const before = await weak('501,504')
  // The 14 open questions of bank 501 are also in the free bank, so both banks together give 41
  // questions, not 55.
  expect(before).toHaveLength(inFreeBank)

  const easiest = before.at(-1)
  // Two wrong answers move the question from the end of the list to its start.
  for (let times = 0; times < 2; times++)
    await (await start({ practice_type: 'weak', question_ids: [easiest] })).give(easiest, 'Z')
  expect((await weak('501,504'))[0]).toBe(easiest)
})

it('picks no wrong question that the user has no access to', async () => {
  const locked = 501030001
  const { give } = await start({ practice_type: 'weak', question_ids: [single, locked] })
  for (const id of [single, locked]) await give(id, 'A')
  // Both questions got the answer A, but only the one within the newcomer's access is picked.
  expect(await newcomer('/question/fallibility', { product_ids: '501' })).toMatchObject({ question_ids: [single] })
})

it('starts with the same wrong questions on every date', async () => {
  async function wrongOn(date: string) {
    vi.setSystemTime(date)
    // Clears the module cache, so that the import below runs the seeds again under the new date.
    // With a cached module, values computed at import would keep the earlier date.
    vi.resetModules()
    const { createWorld } = await import('../seeds/world.ts')
    const world = createWorld('shop')
    // Compares the ids in order, so the same questions in another order would fail, too.
    return wrongQuestionsOf(world.library, findByMobile(world, '13800000001')!).map(({ question }) => question.id)
  }
  expect(await wrongOn('2026-01-02T12:00:00')).toEqual(await wrongOn('2026-01-01T12:00:00'))
})

it('repeats a question on each review day, until the user answers it rightly', async () => {
  await newcomer('/question/preventForget', { question_id: single })
  const isDue = async () => (await newcomer('/question/getPreventForgetQuestions', {})).includes(single)
  const dueOn: number[] = []
  // The clock moves on in the loop's update, which also runs after `continue`, so days without a
  // review pass as well.
  for (let today = 1; today <= 25; today++, vi.advanceTimersByTime(86_400_000)) {
    if (!(await isDue())) continue
    dueOn.push(today)
    const { give } = await start({ practice_type: 'preventforget', question_ids: [single] })
    // The answer is wrong on day 3 and right on the other review days.
    await give(single, today === 3 ? 'A' : 'C')
  }
  // After the mistake on day 3, the question is due on the very next day. From day 4 on, the gaps
  // are 1, 2, 2, 3, 2, 3 and 4 days, and nothing is due from day 22 to 25.
  expect(dueOn).toEqual([1, 3, 4, 5, 7, 9, 12, 14, 17, 21])
})
