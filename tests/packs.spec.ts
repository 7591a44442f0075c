/*
 * Opens the entries of resource packs and checks which page each one leads to, mostly by the query
 * in the address. Going back must return the user to the pack, with a long list still at its old
 * position. For question sheets, the server's record of the last practice decides between
 * resuming, starting again and showing the report.
 */
import { answer, closeNotice, dialog, leavePage, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { respond } from './network'

const open = (page: Page, id: number) => visit(page, `otherPackage/wordCenterPage/wordDetailPage?id=${id}`)

/**
 * Pages below the open one stay in the document, so only the rows of the last page count.
 */
const rows = (page: Page) => page.locator('.page').last().getByRole('listitem')
const press = (page: Page, name: string) => rows(page).filter({ hasText: name }).getByRole('button').click()

/** Waits for a page and returns the query in its address. */
async function queryOf(page: Page, name: string) {
  await expect(page).toHaveURL(new RegExp(`/${name}\\?`))
  // The query stands inside the hash, where the search part of a parsed URL wouldn't contain it.
  return Object.fromEntries(new URLSearchParams(page.url().split('?').pop()))
}

test('a member opens each kind of file, and the long list of the pack keeps its position', async ({ page }) => {
  await signIn(page)
  await open(page, 1302)
  // Starts before the tap, since the download may begin at once.
  const document = page.waitForEvent('download')
  await press(page, '四科框架一页纸')
  expect((await document).url()).toContain('/handout-130201.pdf')

  await press(page, '考前答疑回放')
  expect(await queryOf(page, 'LiveVidePlayerPage')).toMatchObject({
    id: '130205',
    title: '考前答疑回放：报名与准考证',
    video_id: '78130205',
    token: 'player-130205',
    type: 'showplayer',
  })
  await leavePage(page)

  await rows(page).last().scrollIntoViewIfNeeded()
  await press(page, '普通话易错音')
  expect(await queryOf(page, 'wordStudyPage')).toMatchObject({ id: '130217', pack_id: '1302', name: '普通话易错音' })
  await leavePage(page)
  // Checks the position without scrolling. A list that had returned to its top would fail.
  await expect(rows(page).filter({ hasText: '普通话易错音' })).toBeInViewport()

  await respond(page, '/ResourcePack/sourceDetail', { data: null })
  await press(page, '普通话易错音')
  await expect(page.getByText('暂无数据~')).toBeVisible()
})

test('a user resumes a question sheet, starts it again, or opens its report', async ({ page }) => {
  await signIn(page)
  await open(page, 1301)
  await press(page, '新大纲增补考点')
  await closeNotice(page, '习题单题目为0')

  await press(page, '名胜古迹习题单')
  // The third argument names the button to press, because this notice offers a choice.
  await closeNotice(page, '您上次有未完成的练题，是否继续?', '继续答题')
  expect(await queryOf(page, 'packPracticePage')).toMatchObject({
    id: '1301',
    source_id: '130101',
    practice_id: '7107',
    practice_from: '1',
  })
  await leavePage(page)

  // Replaces the unfinished practice by a finished one, so that the same row asks a different
  // question.
  await respond(page, '/question/lastPractice', { data: { practice_id: 7207, status: 1 } })
  await press(page, '名胜古迹习题单')
  await closeNotice(page, '您有已完成的练题，是否查看报告?', '重新开始')
  const { question_ids, practice_from } = await queryOf(page, 'packPracticePage')
  // A new start passes on the four questions themselves and a 0, where resuming passed the ID of
  // the practice and a 1.
  expect([question_ids.split(',').length, practice_from]).toEqual([4, '0'])
  await leavePage(page)

  await press(page, '名胜古迹习题单')
  await expect(dialog(page)).toBeVisible()
  await answer(page, '查看报告')
  expect(await queryOf(page, 'TestReportPage')).toMatchObject({ id: '7207' })
})
