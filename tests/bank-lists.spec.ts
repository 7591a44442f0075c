/*
 * Browser tests of the lists that belong to a question bank: chapters, wrong questions, notes and
 * collected questions. `openList` signs in, puts the banks into `localStorage` and opens one of
 * the lists, and the small locators below it find chapters, their counts and tabs. Several tests
 * change data with `ask` behind the app's back, or fail and hold requests, to see whether a list
 * shows outdated rows or those of another bank.
 */
import {
  answer,
  ask,
  button,
  closeNotice,
  dialog,
  endSignIns,
  leavePage,
  newcomer,
  sendSignIn,
  signIn,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'
import { atQuestion, choose, openSheet, reportedPractice } from './practice'

const chapterList = 'chapterListPage/chapterListPage'
const wrongList = 'practiceWrongListPage/practiceWrongListPage'
/**
 * The spelling is part of the page's address and has to stay as the app has it.
 */
const collections = 'qustionCollectListPage/qustionCollectListPage'

/** Opens a list page of a bank. It reads the banks from `localStorage`, where the study tab stores them. */
async function openList(page: Page, path: string, mobile?: string, bank = 501) {
  await signIn(page, mobile)
  const { list } = await ask(page, '/question/questionNames', { cat_id: 0 })
  // An init script runs before the page's own scripts, so the banks are there when the list first
  // reads them. It must be added before `visit`, and it runs again on every later load of this
  // page.
  await page.addInitScript((banks) => (localStorage.qtopdata = banks), JSON.stringify(list))
  await visit(page, `examPackage/${path}?id=${bank}`)
}

const chapter = (page: Page, name: string) => page.getByRole('heading', { name, exact: true })
/**
 * `+ *` is the element right after the heading. It holds the counts and also the reset button of
 * that chapter.
 */
const counts = (page: Page, name: string) => chapter(page, name).locator('+ *')
const tab = (page: Page, name: string) => page.getByRole('tab', { name })

test('the chapter list loads more after a failure, and a tap on the label or a long press resets a chapter', async ({
  page,
}) => {
  await openList(page, chapterList)
  // The wheel turns at the position of the mouse, so the mouse must be over the list first.
  await chapter(page, '题型全览').hover()
  await page.mouse.wheel(0, 1000)
  await expect(chapter(page, '考前易错题回顾')).toBeVisible()
  await button(page, '高频考点专练的小节').click()
  // A sub-chapter is a list item within a list item, so the chapters themselves don't count here.
  const subChapters = page.locator('li li').getByRole('heading')
  await expect(subChapters).toHaveCount(10)

  const recover = await fail(page, '/question/chapters')
  await button(page, '点击加载更多').click()
  const again = page.locator('li li').getByRole('button', { name: '点击重试' })
  await expect(again).toBeVisible()
  await recover()
  await again.click()
  // The first page brought 10 sub-chapters and the retry adds the last 2. With nothing left to
  // load, the button for more disappears.
  await expect(subChapters).toHaveCount(12)
  await expect(button(page, '点击加载更多')).toBeHidden()

  await expect(counts(page, '高频考点专练')).toContainText('20/31')
  await counts(page, '旅游安全与急救常识').getByRole('button', { name: '重置练题' }).click()
  // The place of the confirm button is measured while the dialog is open, because the touch below
  // must begin there before the dialog exists. `boundingBox` gives null for an invisible element,
  // which can't be the case here.
  const agree = (await dialog(page).getByRole('button', { name: '确认' }).boundingBox())!
  await closeNotice(page, '确认重置', '确认')
  // The reset takes 2 practised questions off the chapter's count, from 20 to 18. The list is also
  // folded again, so no sub-chapter is left on the screen.
  await expect(counts(page, '高频考点专练')).toContainText('18/31')
  await expect(subChapters).toHaveCount(0)

  // The dialog opens with this button under the finger. Lifting the finger must not press it.
  await chapter(page, '题型全览').evaluate((row) => row.scrollIntoView({ block: 'center' }))
  // Playwright's own touchscreen offers just a tap. A finger that stays down needs the browser's
  // protocol, which exists in Chromium only.
  const finger = await page.context().newCDPSession(page)
  const touchPoints = [{ x: agree.x + agree.width / 2, y: agree.y + agree.height / 2 }]
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
  await expect(dialog(page)).toBeVisible()
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  // If lifting the finger had pressed the confirm button, the dialog would be gone and there would
  // be no `取消` to click.
  await answer(page, '取消')

  await chapter(page, '题型全览').hover()
  await page.mouse.down()
  await expect(dialog(page)).toBeVisible()
  await page.mouse.up()
  await answer(page, '确认')
  await expect(counts(page, '题型全览')).toContainText('练题量：0/10')
})

test('a user without the bank practises a trial chapter, and can resume it if the questions come in order', async ({
  page,
}) => {
  await openList(page, chapterList, newcomer)
  await button(page, '练习导游业务（未开通）').click()
  await expect(dialog(page)).toContainText('该章节需开通题库才能练习！')
  await answer(page, '取消')

  // The first practice runs with `practicetype` 0 and is left without an answer. The second runs
  // with 1 and gets one answer, and after that a tap on the chapter offers to continue.
  await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicetype: 0 } })
  await button(page, '练习考前热身').click()
  await atQuestion(page, 1)
  await leavePage(page)

  // The app loads the changed settings with the next practice, while the list stays open under it.
  await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicetype: 1 } })
  await button(page, '练习考前热身').click()
  await atQuestion(page, 1)
  await choose(page, 'B')
  await leavePage(page)

  await chapter(page, '考前热身').click()
  await answer(page, '继续答题')
  // The `practice_id` in the address shows that an existing practice is continued.
  await expect(page).toHaveURL(/chapterPracticePage\?id=50102&product_id=501&.*practice_id=\d+&practice_from=1/)
})

test('a wrong question counts as consolidated after a right answer', async ({ page }) => {
  await signIn(page, newcomer)
  const practice_id = await ask(page, '/question/createPractice', { practice_type: 'chapter', target_id: 50401 })
  // A wrong answer, sent directly, puts one question into the list. It must be on the server
  // before the list opens. The right answer is B, given further down, which moves the question
  // from one count to the other.
  await ask(page, '/question/answer', { practice_id, question_id: 504010004, answer: ['A'] })

  await openList(page, wrongList, newcomer, 504)
  await expect(counts(page, '四科入门')).toHaveText(/待巩固:1题\s*已巩固:0题/)
  await button(page, '重练四科入门').click()
  await atQuestion(page, 1)
  await choose(page, 'B')
  await openSheet(page)
  await button(page, '提交').click()
  await reportedPractice(page)
  await leavePage(page)
  await expect(counts(page, '四科入门')).toHaveText(/待巩固:0题\s*已巩固:1题/)
})

test('a user filters and sorts notes, opens one with its question, and deletes it', async ({ page }) => {
  await openList(page, 'examCenterPage/MyNotePage')
  const notes = page.getByRole('article')
  await expect(notes).toHaveCount(10)
  await button(page, '近一周').click()
  await expect(notes).toHaveCount(4)
  await button(page, '降序').click()
  await notes.first().getByText('探花排第三').click()
  await expect(page).toHaveURL(/noteInfoQuestionPage\?id=501050007&practice_id=7211&product_id=501/)
  await leavePage(page)

  // The filter of the last week is still in force after the return, so deleting one of the 4 notes
  // must leave 3.
  await notes.filter({ hasText: '探花排第三' }).getByRole('button', { name: '删除' }).click()
  await answer(page)
  await expect(page.getByText('笔记删除成功')).toBeVisible()
  await expect(notes).toHaveCount(3)
  expect(await ask(page, '/user/myNote', { product_id: 501, time_type: 'week' })).toHaveLength(3)
})

test('a user removes a collected question, and its chapter opens with the remaining ones', async ({ page }) => {
  await openList(page, collections)
  // Both texts must be in the same row. The second one names the chapter, which keeps out a row
  // with a similar question from another chapter.
  const question = page.getByRole('article').filter({ hasText: '三江并流' }).filter({ hasText: '题型全览' })
  await question.getByRole('button', { name: '删除' }).click()
  await answer(page)
  await expect(page.getByText('移除成功')).toBeVisible()
  await expect(page.getByRole('article')).toHaveCount(10)
  await expect(question).toBeHidden()

  await tab(page, '收藏分类').click()
  await expect(counts(page, '题型全览')).toHaveText('共:2题')
  await button(page, '查看题型全览').click()
  // `%2C` is an encoded comma. The two ids are the questions that remain, matching the count of 2
  // above.
  await expect(page).toHaveURL(/singleQuestionPage\?showSingle=2&question_ids=501010002%2C501010009&id=501/)
})

test("deleting a row whose question was already removed doesn't collect the question again", async ({ page }) => {
  await openList(page, collections)
  const question = page.getByRole('article').filter({ hasText: '三江并流' }).filter({ hasText: '题型全览' })
  await question.getByRole('button', { name: '查看' }).click()
  await expect(page).toHaveURL(/singleQuestionPage/)
  // `addCollect` works as a switch: for a collected question it takes the question out. The list
  // underneath isn't told.
  await ask(page, '/question/addCollect', { question_id: 501010005 })
  const recover = await fail(page, '/QuestionCollect/my')
  // The list loads again on the return, and this must fail so that the outdated row stays. The
  // wait is set up before leaving, and the connection comes back only after the failure.
  const failed = page.waitForEvent('requestfailed')
  await leavePage(page)
  await failed
  await recover()

  await question.getByRole('button', { name: '删除' }).click()
  await expect(dialog(page)).toContainText('确认移除收藏吗？')
  await answer(page)
  await expect(question).toBeHidden()
  const left = await ask(page, '/QuestionCollect/my', { product_id: 501, chapter_id: 50101, page: 1, limit: 10 })
  // Question 501010005 isn't among them. Had the deletion simply used the switch again, the
  // question would be back on the server.
  expect(left).toEqual([501010002, 501010009])
})

// `path` is the request that loads the chapters of the list. `view` names the tab to open first,
// which just the collections need, because they start with the questions.
for (const { list, path, view } of [
  { list: chapterList, path: '/question/chapters' },
  { list: wrongList, path: '/question/wrongChapters' },
  { list: collections, path: '/QuestionCollect/chapters', view: '收藏分类' },
]) {
  test(`after a change of the bank, no chapter of the old bank is shown: ${list}`, async ({ page }) => {
    await openList(page, list)
    if (view) await tab(page, view).click()
    await expect(chapter(page, '题型全览')).toBeVisible()

    const slow = await hold(page, path)
    // Unfolding a chapter sends a request for the old bank, which is held. The bank then changes
    // while that answer is still to come.
    await button(page, '高频考点专练的小节').click()
    await slow.asked()
    // On a slow machine the loading mask may already cover the tab, so this sends the event directly.
    await tab(page, '云南导游基础知识').dispatchEvent('click')
    await expect(tab(page, '云南导游基础知识')).toHaveAttribute('aria-selected', 'true')
    // The old chapters must go as soon as the bank changes, not when the new ones arrive.
    await expect(page.getByRole('heading', { level: 3 })).toHaveCount(0)

    await slow.release()
    await expect(chapter(page, '云南导游基础知识')).toBeVisible()
    // This sub-chapter is from the old bank. Its late answer must not put it into the new list.
    await expect(chapter(page, '旅游服务合同')).toBeHidden()
  })
}

test('after a new sign-in, the banks stay in place, but the user can change them only when their own have loaded', async ({
  page,
}) => {
  await openList(page, chapterList)
  await expect(chapter(page, '题型全览')).toBeVisible()
  await endSignIns(page)
  // The request for the banks is held before the tap that leads to the sign-in, so the test can
  // look at the list while the new user's banks are still on their way.
  const banks = await hold(page, '/question/questionNames')
  await tab(page, '云南导游基础知识题库').click()
  await sendSignIn(page)
  await banks.asked()
  await expect(tab(page, '云南导游基础知识题库')).toBeVisible()
  await expect(button(page, '管理题库')).toBeDisabled()
  await banks.release()
  await expect(button(page, '管理题库')).toBeEnabled()
})
