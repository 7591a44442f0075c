/*
 * Answers the requests for the app's start and home pages: settings, navigation, adverts, banners,
 * templates, coupons and payment methods. Some answers come from the world of the visit, others
 * straight from the seeds or from constants. None of them calls `me()`, so signed-out users get
 * answers, too.
 */
import type { IndexPaths } from '../../src/common/api/indexFamily'
import { offeredTo } from '../rules/coupons.ts'
import { isSame, pageOf } from '../rules/rows.ts'
import { banners } from '../seeds/adverts.ts'
import { defaultHome } from '../seeds/defaultHome.ts'
import { notices } from '../seeds/notices.ts'
import { productKinds } from '../seeds/products.ts'
import { services } from '../seeds/services.ts'
import type { Handlers } from './handlers.ts'

/**
 * Compares as text, so 1, '1', true and 'true' count as on, while 0 and undefined don't.
 */
const isOn = (flag: unknown) => ['1', 'true'].includes(String(flag))

/**
 * A banner tied to a product appears just for that product's id, and one without a product
 * wherever its position matches. A custom page needs a `type`, or else the home template is sent.
 */
export const index: Handlers<IndexPaths> = {
  '/index/setting': ({ field }, { world }) => {
    // Without a field, the caller gets the settings as a whole.
    if (!field) return world.settings
    return field === 'goods_recommend' ? [1, 3, 4, 5, 6, 7] : world.longTexts[field]
  },
  '/index/navList': (_, { world }) => world.navigation,
  '/index/display': () => [{ app: 1 }, { app: 1 }, { app: 1 }],
  '/index/checkVersion': () => ({ id: 0, url: '', desc: '', force: 0 }),
  '/index/advertScreen': (_, { world }) => world.advert,
  '/index/openScreen': () => true,
  '/index/popup': ({ position }, { world }) => world.popups[position] ?? [],
  '/index/openPopup': () => true,
  '/index/banner': ({ position, product_id }) =>
    banners
      .filter((each) => isSame(each.position, position) && (!each.product || isSame(each.product, product_id)))
      .map(({ record }) => record),
  '/index/customtemplate': ({ id, type }, { world }) =>
    type ? (world.customPages[Number(id)] ?? { customerHomePage: 0 }) : world.home,
  '/index/index': () => defaultHome,
  '/index/coupons': (page, { user, world }) => pageOf(world.coupons, page).map((coupon) => offeredTo(user, coupon)),
  '/index/notice': () => notices,
  '/index/serviceList': () => services,
  '/index/getAllType': () => productKinds,
  // On an iPhone, only the balance pays for digital things. For goods, the app sends `is_recharge`, too.
  '/index/getAppPayMethod': ({ is_ios, is_recharge }) =>
    isOn(is_ios) && !isOn(is_recharge) ? { wx: 0, ali: 0 } : { wx: 1, ali: 1 },
}
