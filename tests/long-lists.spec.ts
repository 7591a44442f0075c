import { button, interrupt, leavePage, scrollToEnd, signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'

const scrollTop = (page: Page) => page.locator('.page-scroller').evaluate((scroller) => scroller.scrollTop)

/** Changes a text in the server's next answers. When the page shows the new text, its list has loaded again. */
const changeText = (page: Page, path: string, before: string, after: string) =>
  page.route(`**/api${path}`, async (route) => {
    const response = await route.fetch()
    await route.fulfill({ response, body: (await response.text()).replaceAll(before, after) })
  })

/** `last` is the title of the last row, and a tap on `tapped` opens that row. */
for (const { list, tenant, address, path, row, count, last, tapped = last } of [
  {
    list: 'goods',
    tenant: 'shop',
    address: 'mainPackage/ShopCenterPage/ShopCenterPage',
    path: '/product/list',
    row: 'article',
    count: 23,
    last: '茶马古道史话',
  },
  {
    list: 'articles',
    tenant: 'shop',
    address: 'mainPackage/InformationCenterPage/InformationCenterPage',
    path: '/article/list',
    row: '.article-row',
    count: 11,
    last: '成绩公布前后，要留意的几件事',
  },
  {
    list: 'classes',
    tenant: 'booking',
    address: 'mainPackage/ScheduleCenterPage/ScheduleCenterPage',
    path: '/ScheduleCourse/list',
    row: 'article',
    count: 12,
    last: '开放自习：错题互讲',
    tapped: '立即预约',
  },
] as const) {
  test.describe(list, () => {
    test.use({ tenant })

    test('stay where they are when the user comes back from the last one, and from another app', async ({ page }) => {
      await signIn(page)
      await visit(page, address)
      // Only tomorrow's classes fill more than one page of the list.
      if (list === 'classes') await page.getByRole('radio').nth(1).click()

      const rows = page.locator(row)
      await expect(async () => {
        await scrollToEnd(page)
        await expect(rows).toHaveCount(count, { timeout: 1000 })
      }).toPass()
      const opener = page.getByText(tapped).last()
      // This scrolls until the tab bar doesn't cover the row.
      await opener.click({ trial: true })
      const texts = await rows.allInnerTexts()
      const place = await scrollTop(page)

      async function openAndLeave() {
        await opener.click()
        await expect(page.locator('.page')).toHaveCount(2)
        await leavePage(page)
      }
      for (const [comeBack, changed] of [
        [openAndLeave, `${last}。`],
        [interrupt, `${last}！`],
      ] as const) {
        await changeText(page, path, last, changed)
        await comeBack(page)
        await expect(rows.last()).toContainText(changed)
        expect(await rows.allInnerTexts()).toEqual(texts.map((text) => text.replace(last, changed)))
        expect(await scrollTop(page)).toBe(place)
      }
    })
  })
}

test.describe('in a college', () => {
  test.use({ tenant: 'college' })

  test('the products stay where they are when the user comes back from another app', async ({ page }) => {
    await visit(page, 'userPackage/MycollegeCoursePage/MycollegeCoursePage')
    await expect(page.getByRole('article').first()).toBeVisible()
    await scrollToEnd(page)
    const place = await scrollTop(page)
    expect(place).toBeGreaterThan(0)
    await interrupt(page)
    expect(await scrollTop(page)).toBe(place)
  })
})

test.describe('in a school', () => {
  test.use({ tenant: 'booking' })

  test('all the classes of a pack stay when the learner comes back from another app', async ({ page }) => {
    await signIn(page)
    await visit(page, 'schedulePackage/MyOrderDetailPage/MyOrderDetailPage?id=30005')
    await button(page, '点击加载更多').click()
    const classes = page.getByRole('region', { name: '课包所含课程' }).getByRole('listitem')
    await expect(classes).toHaveCount(12)

    await changeText(page, '/ScheduleOrder/list', '和志远', '和老师')
    await interrupt(page)
    await expect(classes.first()).toContainText('和老师')
    await expect(classes).toHaveCount(12)
  })
})
