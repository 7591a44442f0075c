/*
 * Checks that pages keep their layout while a slow answer is missing and after it has arrived. One
 * path is held back, the places of the visible elements are noted once everything else is
 * answered, and they are compared after the release. The last test checks instead that an opened
 * catalogue stays open when the user switches tabs.
 */
import { signIn, visit } from './candidate'
import { expect, test, type Page } from './fixtures'
import { hold } from './network'

/** Waits until the server has answered everything except this path. Call it before the page opens. */
function othersAnswered(page: Page, path: string) {
  // Holds the requests still under way. The held path is left out, or the poll could never reach
  // zero; it must be the very end of the address.
  const open = new Set<object>()
  page.on('request', (request) => /\/api\//.test(request.url()) && !request.url().endsWith(path) && open.add(request))
  page.on('requestfinished', (request) => open.delete(request))
  return () => expect.poll(() => open.size).toBe(0)
}

/** Remembers where the visible texts and pictures are. The returned function finds those that have moved up or down since. */
async function rememberPlaces(page: Page) {
  // The result is a function that keeps hold of page elements, which can't be copied out of the
  // browser. A handle leaves it there, and the returned function runs it later.
  const places = await page.evaluateHandle(async () => {
    // The last answers must be on the screen.
    for (let frame = 0; frame < 3; frame++) await new Promise(requestAnimationFrame)
    // Adds up the offsets of all positioned ancestors: 10 inside a box at 200 gives 210. Unlike
    // screen coordinates, the sum doesn't change when the window scrolls.
    const topOf = (element: Element | null): number =>
      element instanceof HTMLElement ? element.offsetTop + topOf(element.offsetParent) : 0
    const isSeen = (element: Element) => element.checkVisibility({ visibilityProperty: true })
    const seen = [...document.querySelectorAll<HTMLElement>('.page :is(b, p, h2, h3, span, button, img)')]
      .filter((element) => isSeen(element) && !element.closest('.data-state'))
      .map((element) => ({ element, top: topOf(element) }))
    // Elements that have vanished since don't count as moved, and a shift of up to one pixel is
    // tolerated. Pictures have no text, so their HTML names them.
    return () =>
      seen
        .filter(({ element, top }) => isSeen(element) && Math.abs(topOf(element) - top) > 1)
        .map(({ element }) => element.innerText || element.outerHTML)
  })
  return () => places.evaluate((findMoved) => findMoved())
}

for (const { tenant, name, address, path, arrives } of [
  {
    tenant: 'college',
    name: 'the tab "我的" of a college',
    address: 'mainPackage/MemberCenterPage/MemberCenterPage',
    path: '/study/getStudyStatistics',
    arrives: /^\d+$/,
  },
  {
    tenant: 'booking',
    name: 'the tab "我的" of a school',
    address: 'mainPackage/MemberCenterPage/CourseMemberCenterPage',
    path: '/ScheduleOrder/timetable',
    arrives: '景点讲解实战',
  },
  {
    tenant: 'booking',
    name: "a school's course",
    address: 'schedulePackage/appointmentDetailPage/courseDetailPage?id=2001&shop_id=1',
    path: '/ScheduleCourse/list',
    arrives: '景点讲解实战：',
  },
  {
    tenant: 'shop',
    name: 'the cart',
    address: 'mainPackage/CartCenterPage/CartCenterPage',
    path: '/index/coupons',
    arrives: '大额优惠等你拿',
  },
  {
    tenant: 'shop',
    name: 'a course, whose lessons outside of chapters are late,',
    address: 'shopPackage/ShopDetailPage/ShopDetailPage?id=303',
    path: '/product/sourceList',
    arrives: '全国导基讲义',
  },
  {
    tenant: 'college',
    name: 'a course, whose chapters are late,',
    address: 'shopPackage/ShopDetailPage/ShopDetailPage?id=303',
    path: '/product/courseCata',
    arrives: '中国文学',
  },
] as const) {
  test.describe(tenant, () => {
    test.use({ tenant })

    test(`nothing on ${name} moves while it loads`, async ({ page }) => {
      await signIn(page)
      // Both must be set up before the visit, or early requests would be missed. The places are
      // noted only after the held request was made and the rest is answered.
      const late = await hold(page, path)
      const rest = othersAnswered(page, path)
      await visit(page, address)
      await late.asked()
      await rest()
      const findMoved = await rememberPlaces(page)
      await late.release()
      // The late content must be on the screen before the comparison, otherwise nothing could have
      // moved yet.
      await expect(page.getByText(arrives).filter({ visible: true }).first()).toBeVisible()
      expect(await findMoved()).toEqual([])
    })
  })
}

test('the catalogue of a lesson page is still there after a look at the description', async ({ page }) => {
  await signIn(page)
  await visit(page, 'shopPackage/MediaStudyPage/MediaStudyPage?id=303003&goodsId=303')
  const chapter = page.getByRole('button', { name: '中国文学' })
  await chapter.click()
  await expect(chapter).toHaveAttribute('aria-expanded', 'true')

  await page.getByRole('tab', { name: '简介' }).click()
  await expect(chapter).toBeHidden()
  // These requests are never released, so the catalogue has to reappear from what the page already
  // has, with the chapter still open.
  await hold(page, '/product/*')
  await page.getByRole('tab', { name: '目录' }).click()
  await expect(chapter).toHaveAttribute('aria-expanded', 'true')
})
