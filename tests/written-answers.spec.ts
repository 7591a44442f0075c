import { answer, ask, button, closeNotice, dialog, leavePage, newcomer, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { fail, hold } from './network'
import { atQuestion, choose, savedAnswers, jumpTo, openSession, swipe } from './practice'

const everyType = 'chapterPracticePage?id=50101&product_id=501'
const [shortAnswer, fillIn] = [501010004, 501010005]

const box = (page: Page) => page.getByPlaceholder('请输入您的答案')

test('a member gets an answer graded, and neither a swipe nor a late analysis loses typed text', async ({ page }) => {
  await openSession(page, everyType)
  await atQuestion(page, 1)
  await jumpTo(page, 4)
  await button(page, '智能解析').click()
  await expect(dialog(page)).toContainText('请输入您的答案')
  await answer(page)

  await button(page, '点击添加你的答案').click()
  await box(page).fill('先了解情况，再分头寻找，并报告旅行社。')
  await button(page, '智能批改').click()
  await expect(page.getByText('总得分：6/10分')).toBeVisible()
  await expect(page.getByText('还应写到：派出所、饭店。')).toBeVisible()
  await expect(page.getByRole('region', { name: '题目解析' }).getByText('参考答案')).toBeVisible()

  // The user types while the AI's analysis loads, and swipes in the middle of a word.
  await jumpTo(page, 5)
  await box(page).fill('澜沧江')
  const ai = await hold(page, '/question/aiAnalysis')
  await button(page, '智能解析').click()
  await page.getByRole('tab', { name: '第2空' }).click()
  await expect(box(page)).toBeFocused()
  const keyboard = await page.context().newCDPSession(page)
  await keyboard.send('Input.imeSetComposition', { text: '怒江', selectionStart: 2, selectionEnd: 2 })
  await swipe(page, 'back')
  await atQuestion(page, 4)
  await expect(box(page)).toHaveValue(/^先了解情况/)
  const answered = page.waitForResponse('**/question/aiAnalysis')
  await ai.release()
  await answered

  await jumpTo(page, 5)
  await button(page, '提交本题并查看解析').click()
  await expect(box(page)).toBeHidden()
  const { practice_id } = await ask(page, '/question/lastPractice', {
    target_id: 50101,
    mode: 'sort',
    practice_type: 'chapter',
  })
  await expect
    .poll(() => savedAnswers(page, practice_id, [shortAnswer, fillIn]))
    .toEqual(['先了解情况，再分头寻找，并报告旅行社。', '澜沧江,怒江'])
})

test('a user without a membership is offered one, and can ask the AI after joining on another phone', async ({
  page,
}) => {
  await signIn(page, newcomer)
  await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicetype: 1, practicemode: 2 } })
  const ai = await hold(page, '/question/aiAnalysis')
  await visit(page, `examPackage/examCenterPage/${everyType}`)
  await choose(page, 'A')
  await expect(page.getByRole('button', { name: '【去开通】' })).toBeVisible()

  await button(page, 'AI智能解析').click()
  await expect(dialog(page)).toContainText('请先开通会员')
  await answer(page, '开通会员')
  await expect(page).toHaveURL(/MyUsercenterPage/)
  expect(ai.calls).toEqual([])

  await ask(page, '/user/markingCode', { code: 'HUIYUAN4' })
  await leavePage(page)
  const recover = await fail(page, '/user/personalTalentData')
  await button(page, 'AI智能解析').click()
  await closeNotice(page, '网络连接失败')
  await recover()
  await button(page, 'AI智能解析').click()
  await ai.asked()
})
