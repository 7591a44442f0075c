import { ask, button, drag, signIn, visit } from './candidate'
import { expect, type Page } from './fixtures'
import { answered } from './network'

/** Steps that a user takes in a practice. */

export const modes = { exam: 0, recite: 1, practise: 2 }

/** Signs in as the default user, sets the mode with questions in order, and opens a practice page by its name and query. */
export async function openSession(page: Page, address: string, mode: keyof typeof modes = 'practise') {
  await signIn(page)
  await ask(page, '/user/userSetting', { set_type: 'set', setting: { practicetype: 1, practicemode: modes[mode] } })
  await visit(page, `examPackage/examCenterPage/${address}`)
}

/** Waits until the question with this number is on the screen and no longer moves. */
export async function atQuestion(page: Page, number: number) {
  await expect(page.getByText(new RegExp(`^\\s*${number}\\s*/\\d+\\s*$`))).toBeVisible()
  await expect(page.locator('.pager-track > [class*="-active"]')).toHaveCount(0)
  await expect(page.getByRole('article').first()).toBeVisible()
}

/** Swipes with a finger over the label of the question's type. In a material group this changes between its questions. */
export async function swipe(page: Page, direction: 'next' | 'back' = 'next') {
  const label = page.getByRole('article').first().getByRole('heading').first()
  await label.hover({ trial: true })
  const { y } = (await label.boundingBox())!
  const path = [300, 220, 140, 60].map((x) => ({ x, y }))
  await drag(page, direction === 'next' ? path : path.reverse())
  await expect(page.locator('.pager-track > [class*="-active"]')).toHaveCount(0)
}

/** Finds an option by its letter. */
export const option = (page: Page, letter: string) =>
  page
    .getByRole('article')
    .locator('[aria-checked]')
    .filter({ has: page.getByText(letter, { exact: true }) })

export async function choose(page: Page, letters: string) {
  for (const letter of letters) await option(page, letter).click()
}

/**
 * Leaves a question and waits until its answer is saved. Use it before `page.clock.fastForward`, which would let a request under way
 * time out.
 */
export async function leaveSaved(page: Page, leave: () => Promise<unknown>) {
  const saved = answered(page, '/question/answer')
  await leave()
  await saved
}

export const openSheet = (page: Page) => page.getByRole('button', { name: '答题卡' }).click()

export async function jumpTo(page: Page, number: number) {
  await openSheet(page)
  await button(page, String(number)).click()
  await atQuestion(page, number)
}

/** The id of the practice whose report is open. */
export async function reportedPractice(page: Page) {
  await expect(page).toHaveURL(/ReportPage\?id=\d+/)
  return Number(page.url().match(/\?id=(\d+)/)![1])
}

/** The answers to these questions that the server has for a practice, each as one string. */
export const savedAnswers = (page: Page, practice_id: number, question_ids: number[]) =>
  Promise.all(
    question_ids.map(async (question_id) => {
      const question = await ask(page, '/question/detail', { question_id, practice_id, mode: 'view' })
      const text = ({ user_answer }: typeof question) => user_answer?.answer.join() ?? ''
      return question.children?.length ? question.children.map(text) : text(question)
    }),
  )
