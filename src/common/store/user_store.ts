import { defineStore } from 'pinia'
import { apiAddressList, type Address } from '@/common/api/address'
import type { Loose } from '@/common/api/records'
import { RequestError } from '@/common/api/request'
import { apiUserBindPushClientid, apiUserPersonalTalentData, type UserInfo } from '@/common/api/user'
import type { Lack } from '@/common/hooks/loadable'
import { useNewest } from '@/common/hooks/useNewest'
import { isOne, sameId, unlessEmpty } from '@/common/utils/loose'
import { unseen } from '@/platform/errors'
import { masked } from '@/platform/masked'
import { pushClientId } from '@/platform/push'
import { systemInfo } from '@/platform/runtime'
import { storage } from '@/platform/storage'
import { loginStateEvent } from './login_state_event'

interface State {
  /** As the server gave it; undefined when signed out. */
  token?: string
  /** Comes later than `token`: undefined doesn't mean that nobody is signed in. Who needs it calls `awaitUserInfo`. */
  userInfo?: UserInfo
  isLoadingRecord: boolean
  address: Address[]
  /** The address chosen for the present checkout. */
  currentAddress?: Address
}

/** The one tenant whose server sends push messages. */
const pushTenant = 4

let latestRecord: Promise<unknown>
const newestAddress = useNewest()

export const userStore = defineStore('user', {
  state: (): State => ({
    token: undefined,
    userInfo: undefined,
    isLoadingRecord: false,
    address: [],
    currentAddress: undefined,
  }),

  getters: {
    isLogin: (state) => state.token !== undefined,
    /** Whether there is a `userInfo` to show, or why not. It is empty for a visitor. */
    recordState: ({ token, userInfo, isLoadingRecord }): Lack | 'ready' => {
      if (userInfo) return 'ready'
      if (token === undefined) return 'empty'
      return isLoadingRecord ? 'loading' : 'failed'
    },
    getAddress: (state) => state.currentAddress ?? state.address.find((entry) => isOne(entry.default)),
  },

  actions: {
    /** Restores the sign-in that the phone has kept. */
    init() {
      const token = storage.get('token')
      if (token) this.setToken(token)
    },

    setToken(token: string) {
      // nothing of one user's stays for the next
      if (token !== this.token) this.$reset()
      this.token = token
      storage.set('token', token)
      unseen(this.getUserInfo())
      loginStateEvent.signal()
    },

    /** Loads the user's record again. To be called after whatever changes it; it never masks the screen. */
    async getUserInfo() {
      const { token } = this
      const answer = (latestRecord = apiUserPersonalTalentData({}, { mask: false }))
      this.isLoadingRecord = true
      try {
        const userInfo = unlessEmpty(await answer)
        // an answer to somebody who has signed out meanwhile is nobody's record
        if (!userInfo || token !== this.token || answer !== latestRecord) return
        this.userInfo = userInfo
        unseen(this.bindDevice())
      } finally {
        if (answer === latestRecord) this.isLoadingRecord = false
      }
    },

    /**
     * The signed-in user's record, for an action that can't do without it. A visitor has none. Waits while the record is
     * loading, and loads it again after a failure. Fails if that fails too.
     */
    async awaitUserInfo() {
      while (this.isLoadingRecord) await masked(latestRecord.catch(() => {}))
      if (this.recordState === 'failed') await masked(this.getUserInfo())
      if (this.recordState === 'failed') throw new RequestError('网络请求异常')
      return this.userInfo
    },

    async bindDevice() {
      const { deviceModel, deviceBrand, appVersion } = await systemInfo()
      const push_clientid = storage.get('store_id') === pushTenant ? await pushClientId() : undefined
      await apiUserBindPushClientid({ deviceModel, deviceBrand, appVersion, push_clientid })
    },

    setAddress() {
      unseen(this.getMyAddress())
    },

    async getMyAddress() {
      const { token } = this
      const isNewest = newestAddress()
      const address = unlessEmpty(await apiAddressList()) ?? []
      if (token !== this.token || !isNewest()) return
      this.address = address
      // the chosen one may have been changed since, or deleted
      this.currentAddress &&= address.find(({ id }) => sameId(id, this.currentAddress?.id))
    },

    /** Chooses an address that was saved just now, and that the list may not have yet. */
    chooseSavedAddress(saved: Address) {
      this.currentAddress = saved
      this.setAddress()
    },

    /** For an address that was deleted just now: no parcel goes there, even if the list can't be loaded anew. */
    forgetAddress(id: Loose) {
      this.address = this.address.filter((entry) => !sameId(entry.id, id))
      if (sameId(this.currentAddress?.id, id)) this.currentAddress = undefined
      this.setAddress()
    },

    /** Forgets the user on this phone. Where to go next is the caller's choice. */
    logout() {
      const store_id = storage.get('store_id')
      const appname = storage.get('appname')
      storage.clear()
      if (store_id !== undefined) storage.set('store_id', store_id)
      if (appname !== undefined) storage.set('appname', appname)
      // first the state, then the signal: listeners load anew, and not with the old token
      this.$reset()
      loginStateEvent.signal()
    },
  },
})
