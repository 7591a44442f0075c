import { defineStore } from 'pinia'
import { watch } from 'vue'
import {
  apiIndexCheckVersion,
  apiIndexDisplay,
  apiIndexNavList,
  apiIndexSetting,
  type ColorStyle,
  type Link,
  type NavEntry,
  type TenantSettings,
} from '@/common/api/indexFamily'
import type { Loose } from '@/common/api/records'
import { orRefused, RequestError } from '@/common/api/request'
import { isHexColor } from '@/common/utils/hexToRgba'
import { aboveZero, isOne, isValue } from '@/common/utils/loose'
import { untilAnswered } from '@/common/utils/untilAnswered'
import { showModal } from '@/platform/dialogs'
import { SilentStop, unseen } from '@/platform/errors'
import { isPage, reLaunch } from '@/platform/pages'
import { appVersion, systemInfo } from '@/platform/runtime'
import { storage } from '@/platform/storage'
import { offerUpgrade } from '@/platform/upgrade'
import { homeTab, studyTab, tabPages, type PagePath } from '@/routes'
import { settings } from '@/settings'
import { userStore } from './user_store'

// This is intended: a college's visitors start here, too, and not on `collegeLoginPage`.
const signInPage: PagePath = '/pages/userPackage/LoginPage/H5LoginPage'

const platformAliases: Record<string, string> = {
  'mp-weixin': 'wx',
  'mp-toutiao': 'dy',
  'mp-baidu': 'bd',
  'mp-kuaishou': 'ks',
  'mp-alipay': 'zfb',
  app: 'app',
}

/** Call this before a link opens with `reLaunch`, which passes no parameters. The page reads from the storage which link it was. */
export function rememberLink({ page_param, name }: Pick<Link, 'page_param' | 'name'>) {
  storage.set('custom_id', page_param ?? 0)
  storage.set('custom_name', name ?? '')
}

/** The currency sign before a price. iOS shows none. Components read it as the store's `yuan`. */
export const currencySign = (isIos: boolean) => (isIos ? '' : '¥')

export const globalStore = defineStore('global', {
  state: () => ({
    store_id: 0,
    /** The tenant's settings. Empty until they arrive. */
    systemInfos: {} as Partial<TenantSettings>,
    store_name: '',
    store_logo: '',
    platformAlias: '',
    osName: '',
    /** Whether paid purchases are offered on iOS. */
    isIosPay: false,
    tabNavlist: [] as NavEntry[],
    /** The staff member who referred the user. */
    yguserid: '' as Loose,
    /** The settings, the sign-in and the device are known, so pages can open. */
    isReady: false,
    navigationKnown: false,
    /** The app can't be used. An error page is open, and only a restart leaves it. */
    hasStopped: false,
  }),

  getters: {
    /** The tenant's colours. One that isn't hexadecimal is missing, so that the app's own colour stays. */
    systemcolorinfo: ({ systemInfos }): Partial<ColorStyle> =>
      Object.fromEntries(Object.entries(systemInfos.color_style ?? {}).filter(([, color]) => isHexColor(color))),
    /** The page on which a signed-in user starts, and the parameter that the navigation sets for it. */
    firstPage: (state) => state.tabNavlist[0]?.page?.path_url ?? '',
    pageParam: (state) => state.tabNavlist[0]?.page_param ?? '',
    isIos: (state) => state.osName === 'ios',
    yuan: (state) => currencySign(state.osName === 'ios'),
    /** The kind of store. Both are false until the settings arrive. */
    isShop: (state) => isOne(state.systemInfos.know_store_auth_open),
    isCollege: (state) => isValue(state.systemInfos.know_store_auth_open, 3),
  },

  actions: {
    /** Loads what all pages need before they open. Rejects when the app can't be used. */
    async init() {
      this.store_id = settings.tenantId
      storage.set('store_id', this.store_id)

      const infos = await orRefused(apiIndexSetting())
      if (infos) this.systemInfos = infos

      userStore().init()

      // If the server sends no name or logo, the stored one stays.
      if (infos?.appname) storage.set('appname', infos.appname)
      if (infos?.applogo) storage.set('applogo', infos.applogo)
      this.store_name = infos?.appname || storage.get('appname') || ''
      this.store_logo = infos?.applogo || storage.get('applogo') || ''

      const system = await systemInfo()
      this.platformAlias = platformAliases[system.kitPlatform] ?? ''
      this.osName = system.osName

      unseen(this.getDisPlayConfig())
      if (this.hasStopped) throw new SilentStop()
      this.isReady = true
    },

    async getDisPlayConfig() {
      // Without an answer, iPhone users couldn't buy anything digital until the app starts again.
      const switches = await untilAnswered(apiIndexDisplay)
      // This is intended: any complete answer turns this on, even if its switches are off.
      if (Array.isArray(switches) && switches.length >= 3) this.isIosPay = true
    },

    /** Offers a newer version of the app if there is one. 'refused' means that its download address isn't safe. */
    async checkVersion(): Promise<'none' | 'offered' | 'refused'> {
      const { osName } = await systemInfo()
      const asked = { talent_id: this.store_id, os: osName, version: await appVersion() }
      const newest = await apiIndexCheckVersion(asked)
      if (!newest) throw new RequestError('网络请求异常')
      const { id, url, desc, force } = newest
      if (!aboveZero(id)) return 'none'
      return offerUpgrade({ url, desc, force: isOne(force) }) ? 'offered' : 'refused'
    },

    async getNavsAndTemplate({ mask = true } = {}) {
      if (this.store_id <= 0) return
      const list = await orRefused(apiIndexNavList({}, { mask }))
      if (Array.isArray(list)) this.tabNavlist = list
      this.navigationKnown = true
    },

    /** Resolves when the app knows which page is its home. If the app has stopped, this never resolves. */
    awaitFirstPage() {
      return new Promise<void>((resolve) => {
        const known = () => this.isReady && this.navigationKnown && !this.hasStopped
        if (known()) return resolve()
        const stop = watch(known, () => {
          stop()
          resolve()
        })
      })
    },

    /** Opens the first page of the navigation, or the sign-in page for a visitor. */
    async goHome() {
      // The user waits for this. If the server doesn't answer, they must read why nothing happens.
      if (!this.navigationKnown) await this.getNavsAndTemplate()
      await this.awaitFirstPage()
      if (!storage.get('q_id') && this.firstPage === studyTab && aboveZero(this.pageParam)) {
        storage.set('q_id', this.pageParam)
      }
      const home = isPage(this.firstPage) ? this.firstPage : homeTab
      if (!tabPages.includes(home)) rememberLink(this.tabNavlist[0]!)
      userStore().endIfExpired()
      await reLaunch(storage.get('token') ? home : signInPage)
    },

    /** Call this when the app can't be used. It tells the user why, once, and opens the error page. */
    async stop(reason: string, errorPage: PagePath) {
      if (this.hasStopped) return
      this.hasStopped = true
      await showModal({ title: '温馨提示', content: reason })
      await reLaunch(errorPage)
    },

    setYuanGongId(id: Loose) {
      storage.set('yguserid', id)
      this.yguserid = id
    },
  },
})
