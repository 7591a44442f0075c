import {
  answer,
  ask,
  button,
  closeNotice,
  dialog,
  endSignIns,
  expectHome,
  field,
  iPhone,
  lastCode,
  newcomer,
  owner,
  sendSignIn,
  signIn,
  signInPage,
  signUp,
  stranger,
  tabButton,
  typeCode,
  visit,
} from './candidate'
import { expect, test, type Page } from './fixtures'
import { answered, fail, hold, respond } from './network'
import { atQuestion } from './practice'

const password = 'daoyou2025'

test('a new user sets a password and signs in with it', async ({ page }) => {
  const mobile = await signUp(page)

  await visit(page, 'userPackage/SettingPage/Checkcode')
  await typeCode(page, mobile)
  await button(page, '确认提交').click()
  await field(page, '新密码').fill(password)
  await field(page, '确认密码').fill(password)
  await button(page, '确认修改').click()
  await expect(page).toHaveURL(/H5LoginPage/)

  await button(page, '账号密码登录').click()
  await field(page, '手机号').fill(mobile)
  await field(page, '密码').fill(password)
  await button(page, '立即登录').click()
  await expect(dialog(page)).toContainText('请阅读《用户协议》《隐私协议》并勾选同意')
  await answer(page)
  await page.getByRole('checkbox').click()
  await button(page, '立即登录').click()
  await expectHome(page)
})

test.describe(() => {
  test.use({ tabPopups: true })

  test('a new user arrives on the home tab, closes its advertisement and opens 发现', async ({ page }) => {
    await signUp(page)
    await button(page, '关闭').click()
    await expect(tabButton(page, '首页')).toHaveAttribute('aria-current', 'page')
    await tabButton(page, '发现').click()
    await expect(page.getByRole('heading', { name: '频道' })).toBeVisible()
    await expect(tabButton(page, '发现')).toHaveAttribute('aria-current', 'page')
  })
})

test('a user who has forgotten the password sets a new one with a text-message code', async ({ page }) => {
  const mobile = await signUp(page)
  await visit(page, signInPage)
  await button(page, '账号密码登录').click()
  await button(page, '忘记密码').click()
  await page.getByRole('heading', { name: '忘记密码' }).waitFor()
  await field(page, '手机号').fill(mobile)
  await typeCode(page, mobile)
  await field(page, '新密码').fill(password)
  await field(page, '确认密码').fill('daoyou2026')
  await button(page, '确认提交').click()
  await expect(dialog(page)).toContainText('两次输入的密码不一致')
  await answer(page)
  await field(page, '确认密码').fill(password)
  await button(page, '确认提交').click()
  await expect(page).toHaveURL(/H5LoginPage\?store_id=1/)
  expect(await page.evaluate(() => Object.keys(localStorage).sort())).toEqual(['appname', 'is_open_agree', 'store_id'])
})

test("a double tap sends one request, and an answer without a token doesn't sign the user in", async ({ page }) => {
  await respond(page, '/login/appLogin', { data: {} })
  const login = await hold(page, '/login/appLogin')
  await visit(page, signInPage)
  await field(page, '手机号').fill(stranger)
  await field(page, '验证码').fill('123456')
  await page.getByRole('checkbox').click()
  await button(page, '立即登录').dblclick()
  await login.release()
  await expect(dialog(page)).toContainText('登录失败')
  expect(login.calls).toHaveLength(1)
  await expect(page).toHaveURL(/H5LoginPage/)
})

test('a user whose sign-in has ended sets a new password, and finds the form as they left it', async ({ page }) => {
  await signIn(page)
  await visit(page, 'userPackage/MyUserInfo/MyUserInfo')
  const name = page.getByPlaceholder('请输入姓名')
  await name.fill('李晓雯雯')
  await endSignIns(page)
  await button(page, '保存').click()
  await expect(page.getByText('登录已过期')).toBeVisible()

  await button(page, '账号密码登录').click()
  await button(page, '忘记密码').click()
  await page.getByRole('heading', { name: '忘记密码' }).waitFor()
  await field(page, '手机号').fill(owner)
  await typeCode(page, owner)
  await field(page, '新密码').fill(password)
  await field(page, '确认密码').fill(password)
  await button(page, '确认提交').click()
  await expect(page.getByRole('heading', { name: '忘记密码' })).toBeHidden()
  await field(page, '手机号').fill(owner)
  await field(page, '密码').fill(password)
  await page.getByRole('checkbox').click()
  await button(page, '立即登录').click()

  await expect(name).toHaveValue('李晓雯雯')
  await button(page, '保存').click()
  await expect(dialog(page)).toContainText('编辑成功')
})

/** The server ends the sign-in while the user looks at their orders. Their next tap opens the sign-in page. */
async function loseSignIn(page: Page) {
  await signIn(page)
  await visit(page, 'userPackage/MyOrderListPage/MyOrderListPage')
  await expect(page.getByText('订单编号').first()).toBeVisible()
  await endSignIns(page)
  await page.getByRole('tab', { name: '待付款' }).click()
}

test('if the phone loads the app again during a new sign-in, the user still comes back to their page', async ({
  page,
}) => {
  await loseSignIn(page)
  await expect(page.getByText('登录已过期')).toBeVisible()
  await page.reload()
  await expect(page.getByText('登录已过期')).toBeVisible()
  await sendSignIn(page)
  await expect(page.getByText('订单编号').first()).toBeVisible()
})

for (const [opened, address, name, shown] of [
  ['their course', '/?1#/pages/shopPackage/ShopDetailPage/ShopDetailPage?id=308', 'ShopDetailPage', '去学习'],
  ['home', '/?1', 'NewHomePage', '首页'],
] as const) {
  test(`if the server ends the sign-in while ${opened} loads, the user signs in above that page`, async ({ page }) => {
    await loseSignIn(page)
    await respond(page, '/index/advertScreen', { data: false })
    const record = await hold(page, '/user/personalTalentData')
    const refusal = answered(page, '/user/personalTalentData')
    await page.route(new RegExp(`${name}-`), async (route) => {
      await record.release()
      await refusal
      await route.continue()
    })
    await page.goto(address)
    await sendSignIn(page)
    await expect(page).toHaveURL(new RegExp(name))
    await expect(button(page, shown)).toBeVisible()
  })
}

/** Some servers answer status 430 to every call with an ended token, even to those that visitors may make. */
async function refuseToken(page: Page) {
  const ended = await page.evaluate(() => JSON.parse(localStorage.token))
  await page.route('**/api/**', (route) =>
    route.request().headers().authorization === ended ? route.fulfill({ json: { status: 430 } }) : route.fallback(),
  )
}

const settingsPage = 'examPackage/questionSetPage/questionSetPage'
const studyTab = 'mainPackage/StudyCenterPage/StudyCenterPage'
const lessonPage = 'shopPackage/MediaStudyPage/MediaStudyPage?id=308001&goodsId=308'

for (const [server, refuse] of [
  ['answers the ended token as for a visitor', undefined],
  ['refuses every call with the ended token', refuseToken],
] as const) {
  test(`after a new sign-in, the user finds their own data if the server ${server}`, async ({ page }) => {
    const setting = { wrongNum: 40, practiceNum: 300, practicetype: 1 }
    await signIn(page)
    await ask(page, '/user/userSetting', { set_type: 'set', setting })
    await ask(page, '/question/joinQuestionLastID', { id: 502 })
    await ask(page, '/study/log', { source_id: 308001, time: 50 })

    await visit(page, settingsPage)

    /** Opens a page while the sign-in has ended. It must ask for its content before the sign-in page opens. */
    async function returnTo(address: string, content: string) {
      await endSignIns(page)
      await refuse?.(page)
      const record = await hold(page, '/user/personalTalentData')
      const asked = page.waitForRequest(`**/api${content}`)
      await visit(page, address)
      await asked
      await record.release()
      await sendSignIn(page)
    }

    await returnTo(settingsPage, '/user/userSetting')
    await expect(page.getByRole('radio', { name: '300题' })).toBeChecked()
    await page.getByRole('radio', { name: '20题', exact: true }).first().click()
    const held = () => ask(page, '/user/userSetting', { set_type: 'get' })
    await expect.poll(held).toMatchObject({ ...setting, wrongNum: 20 })

    await returnTo(studyTab, '/user/getLastQuestionId')
    await expect(page.getByRole('tab', { name: '云南导游基础知识题库' })).toHaveAttribute('aria-selected', 'true')

    await returnTo(lessonPage, '/study/source')
    await page.getByRole('region', { name: '课时' }).getByRole('button', { name: '播放' }).click()
    const second = () => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime)
    await expect.poll(second).toBeGreaterThan(50)
    expect((await ask(page, '/study/source', { source_id: 308001 })).last_time).toBeGreaterThanOrEqual(50)
  })
}

const loseNavigation = (page: Page) => page.route('**/index/navList', (route) => route.abort(), { times: 1 })

for (const [problem, cause] of [
  ['the server refuses every call with the ended token', refuseToken],
  ['the navigation arrives only after the sign-in has ended', loseNavigation],
] as const) {
  test(`if ${problem}, the user can go on as a visitor, and sign in again`, async ({ page }) => {
    await signIn(page)
    await visit(page, 'mainPackage/MemberCenterPage/MemberCenterPage')
    await expect(button(page, '李晓雯')).toBeVisible()
    await endSignIns(page)
    await cause(page)
    await page.reload()
    await expect(page.getByText('登录已过期')).toBeVisible()
    await page.goBack()
    await tabButton(page, '首页').click()
    await expect(button(page, '智能题库')).toBeVisible()
    await tabButton(page, '我的').click()
    await page.getByText('登录/注册').click()
    await sendSignIn(page)
    await expect(button(page, '李晓雯')).toBeVisible()
  })
}

test('an assessment shows its question after a reload and a new sign-in', async ({ page }) => {
  await signIn(page)
  await visit(page, 'otherPackage/assessCenterPage/evaluationPracticePage?product_id=1205')
  await expect(page).toHaveURL(/running=/)
  await endSignIns(page)
  await page.reload()
  await sendSignIn(page)
  await atQuestion(page, 1)
})

test('a user whose record is lost after the sign-in can still choose another account', async ({ page }) => {
  await loseSignIn(page)
  const recover = await fail(page, '/user/personalTalentData')
  await sendSignIn(page, newcomer)
  await closeNotice(page, '网络连接失败')
  await recover()
  await button(page, '账号密码登录').click()
  await field(page, '手机号').fill(owner)
  await field(page, '密码').fill('daoyou2026')
  await button(page, '立即登录').click()
  await expect(page.getByText('订单编号').first()).toBeVisible()
})

test('a user goes back from the sign-in page, and another user then signs in and comes to the home page', async ({
  page,
}) => {
  await loseSignIn(page)
  await expect(page).toHaveURL(/H5LoginPage/)
  await page.goBack()
  await expect(page.getByText('请先登录~')).toBeVisible()
  await button(page, '去登录').click()

  // The code works only once, so the second tap must not send it again.
  const recover = await fail(page, '/user/personalTalentData')
  const logins = await hold(page, '/login/appLogin')
  await sendSignIn(page, newcomer)
  await logins.release()
  await expect(dialog(page)).toContainText('网络')
  await answer(page)
  await recover()
  await button(page, '立即登录').click()
  await expectHome(page)
  expect(logins.calls).toHaveLength(1)
})

for (const [shown, path] of [
  ['a list', 'examPackage/chapterListPage/chapterListPage?id=501&power=1'],
  ['the daily practice', 'examPackage/priacticeDayListPage/priacticeDayListPage?id=501'],
  ['a practice', 'examPackage/examCenterPage/chapterPracticePage?id=50101&product_id=501'],
]) {
  test(`a visitor of ${shown} is asked to sign in, and no message covers that`, async ({ page }) => {
    await visit(page, path!)
    await button(page, '去登录').click()
    await expect(page).toHaveURL(/H5LoginPage/)
  })
}

/** Signs in with a chat account, opens a page, and fills in the sheet there that adds a phone number. */
async function addNumber(page: Page, path: string, prepare = async () => {}) {
  await visit(page, signInPage)
  await page.getByRole('checkbox').click()
  await button(page, '聊天账号登录').click()
  await answer(page, '允许')
  await expectHome(page)
  await visit(page, path)
  await prepare()
  await button(page, '去绑定').click()
  await page.getByPlaceholder('请输入手机号').fill(stranger)
  await button(page, '获取验证码').click()
  await expect(page.getByRole('button', { name: /\d+秒后重试/ })).toBeVisible()
  await page.getByPlaceholder('请输入短信验证码').fill(`验证码：${await lastCode(page.request, stranger)}`)
  await button(page, '确认').click()
}

const maskedStranger = `${stranger.slice(0, 3)}****${stranger.slice(-4)}`

test('a user who signed in with a chat account adds a number', async ({ page }) => {
  await addNumber(page, 'mainPackage/MemberCenterPage/MemberCenterPage')
  await expect(page.getByText(maskedStranger)).toBeVisible()
})

test('a user adds a number that has an account, and their profile keeps only what they have typed', async ({
  page,
}) => {
  await ask(page, '/login/sendCode', { mobile: stranger, scene: 'LOGIN' })
  const yzcode = await lastCode(page.request, stranger)
  await ask(page, '/login/appLogin', { mobile: stranger, yzcode, login_type: 'CAPTCHA' })

  const [nickname, realName] = [page.getByLabel('用户名'), page.getByLabel('姓名')]
  await addNumber(page, 'userPackage/MyUserInfo/MyUserInfo', () => realName.fill('李晓雨'))
  await expect(dialog(page)).toContainText('请确认是否合并')
  const records = await hold(page, '/user/personalTalentData')
  await answer(page)
  await records.asked()
  await expect(nickname, 'the other account can’t get the old name').toHaveValue('')

  await records.release()
  await expect(page.getByText(maskedStranger)).toBeVisible()
  await expect(nickname).toHaveValue((await ask(page, '/user/personalTalentData')).nickname)
  await expect(realName).toHaveValue('李晓雨')
})

test('a visitor who goes back from the sign-in page is asked first, and "确定" leaves the app', async ({ page }) => {
  await visit(page, 'shopPackage/shareApplyPage/shareApplyPage')
  await button(page, '申请成为分销员').click()
  await expect(page).toHaveURL(/H5LoginPage/)

  await page.goBack()
  await expect(dialog(page)).toContainText('是否退出？')
  await answer(page)
  await expect(page).toHaveURL('about:blank')
})

test.describe('on an iPhone, which has no back key', () => {
  test.use({ userAgent: iPhone })

  test('an arrow leads a visitor from the sign-in page to the page below, if there is one', async ({ page }) => {
    const arrow = button(page, '返回')
    await visit(page, signInPage)
    await expect(button(page, '立即登录')).toBeVisible()
    await expect(arrow).toBeHidden()

    await visit(page, 'shopPackage/shareApplyPage/shareApplyPage')
    await button(page, '申请成为分销员').click()
    await expect(page).toHaveURL(/H5LoginPage/)
    await arrow.last().click()
    await expect(page).toHaveURL(/shareApplyPage/)
    await expect(dialog(page)).toBeHidden()
  })
})
