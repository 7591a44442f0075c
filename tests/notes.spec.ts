/*
 * Takes a note through its whole life on a practice page: a failed load, an empty text, a failed
 * save, a like and an edit. Each failure is switched on just before the step it should hit and off
 * before the retry. The server's own list is read at the end, to show that the edit kept the like.
 */
import { answer, ask, button, dialog } from './candidate'
import { expect, test } from './fixtures'
import { fail, hold } from './network'
import { openSession } from './practice'

const warmUp = 'chapterPracticePage?id=50102&product_id=501'

test('a user writes a note, likes it and edits it', async ({ page }) => {
  const panel = page.getByRole('region', { name: '笔记答疑' })
  const note = panel.getByRole('listitem')
  const text = page.getByPlaceholder('写下您的笔记')
  const isPublic = page.getByRole('checkbox', { name: '公开笔记' })

  const recoverNotes = await fail(page, '/question/note')
  await openSession(page, warmUp, 'recite')
  await expect(panel).toContainText('请求异常')
  await recoverNotes()
  await button(page, '重试').click()
  await expect(panel).toContainText('暂无笔记')

  await button(page, '笔记').click()
  await button(page, '确认').click()
  await expect(dialog(page)).toContainText('请输入笔记内容')
  await answer(page)
  await text.fill('先看题干')
  await isPublic.click()
  const recoverSaving = await fail(page, '/question/addNote')
  await button(page, '确认').click()
  // The failed save leaves the text and the checkbox as they were, so the next click sends the
  // same note without typing it again.
  await answer(page)
  await recoverSaving()
  await button(page, '确认').click()
  await expect(note).toContainText('先看题干')
  await expect(note).not.toContainText('当前仅自己可见')

  // Both clicks of the double click fall into the time before the answer. The count must end at 1,
  // neither 2 nor back at 0.
  const liking = await hold(page, '/question/noteLike')
  await button(page, '点赞 0').dblclick()
  await liking.release()
  await expect(button(page, '点赞 1')).toHaveAttribute('aria-pressed', 'true')

  await button(page, '编辑').click()
  await expect(text).toHaveValue('先看题干')
  await text.fill('')
  await expect(button(page, '确认')).toBeDisabled()
  await text.fill('先看选项')
  // The note was saved as public, so this click makes it private, and the label must appear
  // directly before the new text.
  await isPublic.click()
  await button(page, '确认').click()
  await expect(note).toContainText(/当前仅自己可见\s*先看选项/)
  expect(await ask(page, '/question/note', { question_id: 501020001, page: 1, limit: 10 })).toMatchObject([
    { content: '先看选项', is_public: 0, like: 1 },
  ])
})
