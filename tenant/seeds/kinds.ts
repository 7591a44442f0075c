import type { TenantSettings } from '../../src/common/api/indexFamily'
import { collegeHome, shopHome } from './homeTemplates.ts'
import type { TabSet } from './navigation.ts'
import type { Widget } from './templateWidgets.ts'

type OwnSetting = 'appname' | 'applogo' | 'color_style' | 'know_store_auth_open' | 'apoint_course_auth_open'

/** What differs between the kinds of tenants. */
export interface Kind {
  settings: Pick<TenantSettings, OwnSetting> & Partial<TenantSettings>
  /** The entries of the tab bar. */
  tabs: TabSet
  /** The template of the home tab. */
  home: Widget[]
  /** Shows the default layout instead of `home`. */
  isPlain?: boolean
  /** If set, the seeded user `demoUser` is a staff member of this department. */
  department?: string[]
  /** A sign-in page that users reach only by its address. `npm start` prints it. */
  signInPage?: string
}

const shop: Kind = {
  settings: {
    appname: '启程导考',
    applogo: '/assets-server/logo/shop.png',
    color_style: { main_color: '#FA6234', sub_color: '#FFAA33' },
    know_store_auth_open: 1,
    apoint_course_auth_open: 1,
  },
  tabs: 'shop',
  home: shopHome,
}

const college: Kind = {
  settings: {
    appname: '云岭旅游学院',
    applogo: '/assets-server/logo/college.png',
    color_style: { main_color: '#2F6BFF', sub_color: '#7FA6FF' },
    know_store_auth_open: '3',
    apoint_course_auth_open: 0,
  },
  tabs: 'articles',
  home: collegeHome,
  department: ['旅游管理学院', '导游教研室'],
  signInPage: '/pages/userPackage/LoginPage/collegeLoginPage',
}

/** `npm start`, the tests and `gallery/addresses.json` choose a tenant by these names. */
export const kinds = {
  shop,
  college,
  /** A school whose learners book classes. */
  booking: { ...shop, tabs: 'booking' },
  plain: { ...shop, isPlain: true },
  'college-plain': { ...college, isPlain: true },
} satisfies Record<string, Kind>

export type KindName = keyof typeof kinds

export function kindNamed(word: string) {
  if (Object.hasOwn(kinds, word)) return word as KindName
  throw new Error(`There is no tenant "${word}", only: ${Object.keys(kinds).join(', ')}`)
}
