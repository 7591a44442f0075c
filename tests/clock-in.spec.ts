/*
 * Takes clock-in products through their tasks: a newcomer claims one and finishes its first task
 * after a break, and an owner makes up homework and an exam. Both tests call `practiseInOrder`
 * after signing in and before any questions open, because the steps rely on known positions and
 * answers. `reportedPractice` is read right after handing in and compared later, which shows that
 * the page opens the same report again.
 */
import { day } from '../tenant/rules/dates'
import { answer, ask, button, closeNotice, dialog, leavePage, newcomer, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, fail, loseAnswer } from './network'
import { atQuestion, choose, modes, openSheet, option, reportedPractice, swipe } from './practice'

const plan = (id: number) => `otherPackage/clockDetailPage/clockDetailPage?id=${id}`

/** Sets the practice to questions in order, with the right answers shown only at the end. */
const practiseInOrder = (page: Page) =>
  ask(page, '/user/userSetting', { set_type: 'set', setting: { practicetype: 1, practicemode: modes.exam } })

const closeDaySign = (page: Page) =>
  page.getByRole('dialog', { name: '日签' }).getByRole('button', { name: '关闭' }).click()

test('a newcomer claims a clock-in product, finishes its first task after a break, and can open the report', async ({
  page,
}) => {
  await signIn(page, newcomer)
  await practiseInOrder(page)
  await visit(page, plan(1101))
  // The answer is lost, but the page shows that the user now owns the product.
  await loseAnswer(page, '/product/getFreePower')
  await button(page, '免费领取').click()
  await closeNotice(page, '操作可能已经成功')
  // This button appears without a second claim, so the page has found out for itself that the
  // first one went through.
  await button(page, '开始打卡').click()
  await atQuestion(page, 1)
  await choose(page, 'C')
  await swipe(page)
  await atQuestion(page, 2)
  await leavePage(page)

  await button(page, '开始打卡').click()
  await closeNotice(page, '您上次有未完成的打卡，是否继续?', '继续答题')
  // The user left at question 2 without answering it, so the practice resumes at question 1, the
  // last one answered, with its answer kept.
  await expect(option(page, 'C')).toBeChecked()
  await swipe(page)
  await atQuestion(page, 2)
  await choose(page, 'T')
  await swipe(page)
  await atQuestion(page, 3)
  await choose(page, 'ABD')
  await openSheet(page)
  await button(page, '我要交卷').click()
  await closeDaySign(page)
  const practice = await reportedPractice(page)

  await leavePage(page)
  await button(page, '打卡详情').click()
  expect(await reportedPractice(page)).toBe(practice)
})

test('the owner of a clock-in product reads its messages, and makes up missed homework and a missed exam', async ({
  page,
}) => {
  const counts: string[] = []
  // Registered before the first visit so that no request is missed. It goes on collecting through
  // the whole test.
  page.on('request', (request) => request.url().endsWith('/Clock/checkUndo') && counts.push(request.url()))
  const chapter = (name: string) => page.getByRole('button', { name })

  await signIn(page)
  await practiseInOrder(page)
  await visit(page, plan(1102))
  await expect(dialog(page)).toContainText('今天的示范是视频')
  // The notices come one after another: the one about missed days appears only when this message
  // has been answered.
  await answer(page, '知道了')
  await closeNotice(page, '你有3个缺卡记录', '去补卡')

  await chapter('晨读：崇圣寺三塔').click()
  await closeNotice(page, '你有2张补卡券', '知道了')
  await page.getByRole('textbox', { name: '我的作答' }).fill('三塔一大两小')
  await button(page, '提交作业').click()
  await closeNotice(page, '提交作业成功')
  await expect(chapter('晨读：崇圣寺三塔')).toContainText('已打卡')

  await chapter('面试综合知识测验').click()
  await button(page, '开始答题').click()
  // `entries()` counts from 0, so the first round needs no swipe and position 0 is question 1.
  // Several letters, as in 'ABC', are the answer to one question.
  for (const [position, letters] of ['B', 'C', 'ABC', 'F'].entries()) {
    if (position) await swipe(page)
    await atQuestion(page, position + 1)
    await choose(page, letters)
  }
  await openSheet(page)
  await button(page, '我要交卷').click()
  const exam = await reportedPractice(page)
  await leavePage(page)
  await expect(chapter('面试综合知识测验')).toContainText('已打卡')

  await visit(page, plan(1102))
  await closeNotice(page, '今天的示范是视频', '知道了')
  // The message came up again on the second visit, but the missed days were asked for only once in
  // both visits.
  expect(counts).toHaveLength(1)

  // After a like that fails, the page loads again. The user has read its message.
  await fail(page, '/article/commentLike')
  // Listens before the tap, because the page may load again at once.
  const reloaded = answered(page, '/Clock/info')
  await page.getByRole('button', { name: '点赞' }).first().click()
  await reloaded
  await closeNotice(page, '没有收到答复')

  // Opens the plan on the day two days ago, whose details must lead to the exam that was just made
  // up.
  await visit(page, `${plan(1102)}&date=${day(-2)}`)
  await button(page, '打卡详情').click()
  await expect(page).toHaveURL(/examReportPage/)
  expect(await reportedPractice(page)).toBe(exam)
})
