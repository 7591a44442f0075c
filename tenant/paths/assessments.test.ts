/*
 * Takes assessments as a user would and checks the reports made from them. `take` fetches the
 * questions, starts a practice, gives one answer per letter and returns the functions for handing
 * in, so each test decides when that happens. `report` reads the outcome, by default as the
 * newcomer.
 */
import { expect, it } from 'vitest'
import { findByMobile } from '../rules/accounts.ts'
import { grant } from '../rules/ownership.ts'
import { newcomer, owner, renewWorld, start, visitor, world } from './testWorld.ts'

const report = (practice_id: number, user = newcomer) => user('/AssessAnalysis/viewResult', { practice_id })

/** Takes an assessment. Each letter answers a question, and `-` leaves one out. */
async function take(product_id: number, letters: string, user = newcomer) {
  const { detail } = await user('/AssessAnalysis/info', { product_id })
  // Questions are grouped in the reply. Flattening them gives the order in which the letters are
  // matched.
  const questions: number[] = detail.flatMap(({ question_ids }: { question_ids: number[] }) => question_ids)
  const test = await start({ product_id, practice_type: 'assess', target_id: product_id }, user)
  // Answers are sent one after another. `-` moves on to the next question without sending
  // anything, so later letters keep their places.
  for (const [place, letter] of [...letters].entries()) if (letter !== '-') await test.give(questions[place], letter)
  return { ...test, detail, questions }
}

it('calculates the report from the saved answers, and ignores answers after the hand-in', async () => {
  const { practice_id, questions, give, submit, detail, result } = await take(1208, 'BBAAB-ACC')
  // There is no report before the hand-in, even though answers are already saved.
  await expect(report(practice_id)).rejects.toThrow('记录不存在')
  await submit()

  const handedIn = await report(practice_id)
  expect(handedIn.result.dimension).toMatchObject([
    { catalog_name: '考试心态', direction: { mark: 'E' }, rate: 60, other_rate: 40 },
    { catalog_name: '专注方式', direction: { mark: 'M' }, rate: 100 },
    { catalog_name: '复习节奏', direction: { mark: 'I' } },
  ])
  // Nine letters with one `-` leave eight answers, hence one question without an answer.
  expect(handedIn.result.summary.content).toContain('有1道题没有收到作答')

  await give(questions[0], 'A')
  await submit()
  // Neither a changed answer nor a second hand-in may alter a finished report.
  expect(await report(practice_id)).toEqual(handedIn)
  expect(await result()).toMatchObject({ practice_title: '考前心态测评', detail })
})

it.each([
  ['', '??'],
  ['A', 'M?'],
])('draws no conclusion from too few answers: "%s"', async (letters, code) => {
  const { practice_id, submit } = await take(1205, letters)
  await submit()
  const { user_code, dimension, summary } = (await report(practice_id)).result
  expect([user_code, summary.name]).toEqual([code, '还看不出结果'])
  // A dimension without answers shows 0 on both sides, not 100 minus 0 and not a division by zero.
  // In the code, `?` marks each letter that can't be decided.
  expect(dimension[1]).toMatchObject({ rate: 0, other_rate: 0 })
})

// Both the page and the start check access, so a user can't skip the page. 1203 starts without a
// purchase, 1202 after it was claimed for free, and 1201 is closed until the world is a college.
it('lets users begin an assessment after they have bought it, and in a college without buying', async () => {
  const begin = (target_id: number) => start({ practice_type: 'assess', target_id })
  await expect(newcomer('/AssessAnalysis/info', { product_id: 1201 })).rejects.toThrow('还没有开通')
  await expect(begin(1201)).rejects.toThrow('还没有开通')
  await begin(1203)
  await newcomer('/product/getFreePower', { product_id: 1202 })
  await begin(1202)
  renewWorld('college')
  await begin(1201)
})

it('hides an analysis until the user has bought it or added the adviser', async () => {
  const { has } = findByMobile(world, '13800000002')!
  const isOpen = async (practice_id: number) => {
    const { is_receive, result } = await report(practice_id)
    // A locked report has to arrive without its dimensions. A flag alone would still send the
    // analysis to the app.
    expect(result.dimension).toHaveLength(is_receive ? 3 : 0)
    return !!is_receive
  }
  const finish = async (product_id: number) => {
    const { practice_id, submit } = await take(product_id, 'ABCABABCA')
    await submit()
    return practice_id
  }
  // Both can be taken and handed in without being unlocked; the lock applies to the analysis.
  const [sold, explained] = [await finish(1203), await finish(1204)]
  expect([await isOpen(sold), await isOpen(explained)]).toEqual([false, false])
  await expect(newcomer('/AssessAnalysis/sharePoster', { id: sold })).rejects.toThrow('解锁')

  grant(world, findByMobile(world, '13800000002')!, 1203)
  // Buying 1203 must not open 1204, which waits for the adviser among the user's contacts.
  expect([await isOpen(sold), await isOpen(explained)]).toEqual([true, false])
  has.contacts.push('teacher')
  expect(await isOpen(explained)).toBe(true)
})

it('shows a report and its poster to everybody who has the id, but the answers only to the user who gave them', async () => {
  const [{ practice_id }] = await owner('/AssessAnalysis/log', { product_id: 1201 })
  const own = await report(practice_id, owner)
  expect(own.assess.show_analysis).toBe(1)
  // Apart from `show_analysis`, a visitor gets the same report as its owner.
  expect(await report(practice_id, visitor)).toEqual({ ...own, assess: { ...own.assess, show_analysis: 0 } })
  // The poster is URI-encoded, so the Chinese words can be found only after decoding.
  const poster = decodeURIComponent(await visitor('/AssessAnalysis/sharePoster', { id: practice_id }))
  for (const words of ['李晓雯', own.result.summary.name]) expect(poster).toContain(words)
})

it("shows the number of reports on the product page and among the user's products", async () => {
  const reportCounts = async () => {
    const { assess_info } = await owner('/product/detail', { id: 1202 })
    const rows = await owner('/user/myProduct', { type: 12 })
    return [assess_info.answer_count, rows.find((row: { id: number }) => row.id === 1202).extra]
  }
  expect(await reportCounts()).toEqual([0, '未测评'])
  // One hand-in has to change both places, because the page and the product list show the same
  // count.
  await (await take(1202, 'ABC', owner)).submit()
  expect(await reportCounts()).toEqual([1, '1份报告'])
})
