/*
 * Changes a practice setting while the stored settings are still on their way, and checks that the
 * page merges the two instead of saving its defaults over them.
 */
import { ask, signIn, visit } from './candidate'
import { expect, test } from './fixtures'
import { hold } from './network'

test('a setting changed before the settings have loaded is saved, and the others stay as they were', async ({
  page,
}) => {
  const choice = (group: string, name: string) =>
    page.getByRole('radiogroup', { name: group }).getByRole('radio', { name, exact: true })
  const held = () => ask(page, '/user/userSetting', { set_type: 'get' })
  // The last key has no control on the page, so it shows whether saving keeps values that the page
  // doesn't know.
  const setting = { practiceNum: 300, wrongNum: 15, weakPracticeNum: 40, unknownHere: 'kept' }
  await signIn(page)
  await ask(page, '/user/userSetting', { set_type: 'set', setting })

  const record = await hold(page, '/user/userSetting')
  await visit(page, 'examPackage/questionSetPage/questionSetPage')
  await choice('刷题模式', '背题模式').click()
  await expect(choice('刷题模式', '背题模式')).toBeChecked()
  await record.release()

  await expect(choice('随机练习题数', '300题')).toBeChecked()
  await expect(choice('刷题模式', '背题模式')).toBeChecked()
  await expect.poll(held).toMatchObject({ ...setting, practicemode: 1 })

  await choice('错题重练分页试题数', '20题').click()
  await choice('随机练习题数', '50题').click()
  await choice('抽题模式', '顺序抽题').click()
  // Later keys win over the spread ones: wrongNum goes from 15 to 20 and practiceNum from 300 to
  // 50, while weakPracticeNum stays 40.
  await expect.poll(held).toMatchObject({ ...setting, practicemode: 1, wrongNum: 20, practiceNum: 50, practicetype: 1 })
})
