import { defineStore } from 'pinia'
import { apiAddressList, type Address } from '@/common/api/address'
import type { Loose } from '@/common/api/records'
import { madeChanges, RequestError, SignedOut } from '@/common/api/request'
import { apiUserBindPushClientid, apiUserPersonalTalentData, type UserInfo } from '@/common/api/user'
import type { Placeholder } from '@/common/hooks/loadable'
import { useNewest } from '@/common/hooks/useNewest'
import { isOne, sameId, unlessEmpty } from '@/common/utils/loose'
import { untilAnswered } from '@/common/utils/untilAnswered'
import { unseen } from '@/platform/errors'
import { masked } from '@/platform/masked'
import { pushClientId } from '@/platform/push'
import { systemInfo } from '@/platform/runtime'
import { storage } from '@/platform/storage'
import { endLapse } from './lapses'
import { loginStateEvent } from './login_state_event'

interface State {
  /** Undefined when nobody is signed in. */
  token?: string
  /**
   * The server has ended the sign-in. The token stays until the user signs in again or leaves their pages, so that these pages keep
   * what the user has typed. Requests that need a signed-in user aren't sent.
   */
  isExpired: boolean
  /**
   * The id of the signed-in user. The phone keeps it, so it is known at the start, before `userInfo` arrives. Only in the moment
   * after a sign-in it may still be undefined.
   */
  userId?: Loose
  /** Has a new value after each sign-in and sign-out. It stays if the same user signs in again because the sign-in has expired. */
  visit: symbol
  /** Arrives after `token`, so it may be undefined for a signed-in user. `awaitUserInfo` waits for it. */
  userInfo?: UserInfo
  isLoadingRecord: boolean
  address: Address[]
  /**
   * The address that the user has chosen for the current checkout. After a reload, the app knows only its id until the addresses
   * have loaded.
   */
  currentAddress?: Address | Pick<Address, 'id'>
}

/** The only tenant whose server sends push messages. */
const pushTenant = 4

/**
 * The store's name, the link that opens the next page, and what each user needs at their next sign-in: answers and texts that the
 * server doesn't have yet, and payments that it doesn't know yet. Nobody else gets them.
 */
const keptAfterSignOut = ['store_id', 'appname', 'custom_id', 'custom_name', 'practices', 'payments', 'drafts'] as const

let latestRecord: Promise<unknown>
const newestAddress = useNewest()
/** The id of an address that the user has just saved. Many servers read from a copy of their database, which doesn't have it at once. */
let justSaved: Loose | undefined

/** Asks the server for the id of the user to whom a token belongs. Returns 'ended' if the server no longer accepts it. */
const askOwner = (token: string): Promise<Loose | undefined> =>
  masked(
    untilAnswered(() => apiUserPersonalTalentData({}, { token })),
    { delay: 0 },
  ).then(
    (record) => unlessEmpty(record)?.id,
    (failure) => (failure instanceof SignedOut ? 'ended' : undefined),
  )

export const userStore = defineStore('user', {
  state: (): State => ({
    token: undefined,
    isExpired: false,
    userId: undefined,
    visit: Symbol(),
    userInfo: undefined,
    isLoadingRecord: false,
    address: [],
    currentAddress: undefined,
  }),

  getters: {
    isLogin: (state) => state.token !== undefined,
    /** 'ready' when there is a `userInfo` to show, otherwise the reason why not. */
    recordState: ({ token, isExpired, userInfo, isLoadingRecord }): Placeholder | 'ready' => {
      if (userInfo) return 'ready'
      if (token === undefined || isExpired) return 'signedOut'
      return isLoadingRecord ? 'loading' : 'failed'
    },
    /** The address for an order: the chosen one, or else the default one. Undefined until it has loaded. */
    getAddress({ currentAddress, address }): Address | undefined {
      if (!currentAddress) return address.find((entry) => isOne(entry.default))
      return 'region' in currentAddress ? currentAddress : undefined
    },
  },

  actions: {
    /** Restores the sign-in that is stored on the phone. */
    init() {
      const token = storage.get('token')
      if (!token) return
      const userId = storage.get('user_id')
      this.setToken(token)
      if (userId !== undefined) this.rememberUser(userId)
    },

    setToken(token: string) {
      // Another user must not see the previous user's data.
      if (token !== this.token) {
        this.$reset()
        storage.remove('user_id')
      }
      this.token = token
      storage.set('token', token)
      unseen(this.getUserInfo())
      loginStateEvent.signal()
    },

    /**
     * Signs a user in with a new token. Returns true if this user's sign-in had expired. Their pages then stay as they are. All other
     * pages belong to somebody else, and must close.
     */
    async signIn(token: string) {
      const record = this.isExpired ? unlessEmpty(await apiUserPersonalTalentData({}, { token })) : undefined
      // The phone may hold the practice settings that the server has sent for a visitor.
      storage.remove('Question')
      if (record && sameId(record.id, this.userId)) {
        storage.set('token', token)
        this.goOnWith(token)
        this.hold(record)
        return true
      }
      this.endIfExpired()
      this.setToken(token)
      return false
    },

    /** Replaces the token of the same user. Their pages stay as they are. */
    goOnWith(token: string) {
      endLapse()
      this.token = token
      this.isExpired = false
      // What has loaded since the end of the sign-in shows what visitors see. So all lists load again, and each `useRequest` with
      // `showsChanges`. Lessons, settings and question banks ask `isVisitorsLoad`.
      madeChanges.value++
    },

    /**
     * Compares the sign-in here with the one on the phone, which the user may have changed in another window of the browser. If the same
     * user has signed in again, this goes on with the new token. 'changed' means that the open pages belong to somebody else.
     */
    async followPhone(): Promise<'same' | 'renewed' | 'changed'> {
      const token = storage.get('token')
      // A sign-out leaves the `store_id`. If that is missing, too, the phone has lost everything, and the user goes on here.
      if (token === this.token || storage.get('store_id') === undefined) return 'same'
      if (!this.isLogin) return 'changed'
      // This window still waits for the user to sign in again.
      if (!token && this.isExpired) return 'same'
      // Until it is clear whose pages these are, no request may order or pay anything for the old account.
      this.isExpired = true
      const owner = (token && storage.get('user_id')) ?? (await askOwner(token ?? this.token!))
      if (!token && owner === 'ended') {
        // The other window has signed out only because the server had ended the sign-in. At the next request, the user can sign in again
        // here, and their pages stay.
        this.isExpired = false
        return 'same'
      }
      if (!token || !sameId(owner, this.userId)) return 'changed'
      this.goOnWith(token)
      return 'renewed'
    },

    /**
     * Whether somebody has signed in again in another window of the browser. What the phone keeps belongs to them then, so this window must
     * neither change nor delete it.
     */
    isReplaced() {
      const token = storage.get('token')
      return !!token && token !== this.token
    },

    /** Call this before all pages close. There is nothing left then to which the user could return after a new sign-in. */
    endIfExpired() {
      if (this.isExpired) this.logout()
    },

    rememberUser(id: Loose) {
      this.userId = id
      if (!this.isReplaced()) storage.set('user_id', id)
    },

    hold(userInfo: UserInfo) {
      this.userInfo = userInfo
      this.rememberUser(userInfo.id)
      unseen(this.bindDevice())
    },

    /** Loads the user's record again. Call this after everything that changes the record. */
    async getUserInfo({ mask = false } = {}) {
      const { visit } = this
      const answer = (latestRecord = apiUserPersonalTalentData({}, { mask }))
      this.isLoadingRecord = true
      try {
        const userInfo = unlessEmpty(await answer)
        // Drop the answer if the user has signed out or changed since, or if a newer request was sent.
        if (!userInfo || visit !== this.visit || answer !== latestRecord) return
        this.hold(userInfo)
      } finally {
        if (answer === latestRecord) this.isLoadingRecord = false
      }
    },

    /** Loads the user's record again, and tries until the server answers. Returns whether it had to try more than once. */
    async renewUserInfo() {
      let tries = 0
      const ask = () => {
        tries++
        return this.getUserInfo()
      }
      await unseen(untilAnswered(ask))
      return tries > 1
    },

    /**
     * Returns the user's record for an action that needs it, or undefined for a visitor. Waits while the record loads.
     * After a failure it loads the record again, and throws if that fails, too.
     */
    async awaitUserInfo() {
      while (this.isLoadingRecord) await masked(latestRecord.catch(() => {}))
      if (this.isLogin && !this.userInfo) await this.getUserInfo({ mask: true })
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
      const { visit } = this
      const isNewest = newestAddress()
      const address = unlessEmpty(await apiAddressList()) ?? []
      if (visit !== this.visit || !isNewest()) return
      this.address = address
      const chosen = address.find(({ id }) => sameId(id, this.currentAddress?.id))
      if (!chosen && sameId(this.currentAddress?.id, justSaved)) return
      justSaved = undefined
      // The user may have changed or deleted the chosen address.
      this.currentAddress &&= chosen
    },

    /**
     * Chooses an address that was just saved, even if the user has only edited it. This is intended. The address list may not
     * contain it yet.
     */
    chooseSavedAddress(saved: Address) {
      this.currentAddress = saved
      justSaved = saved.id
      this.setAddress()
    },

    /** Forgets a deleted address at once. Even if the list can't be loaded again, no parcel may go there. */
    forgetAddress(id: Loose) {
      this.address = this.address.filter((entry) => !sameId(entry.id, id))
      if (sameId(this.currentAddress?.id, id)) this.currentAddress = undefined
      this.setAddress()
    },

    /** Forgets the user on this phone. The caller decides which page opens next. */
    logout() {
      if (!this.isReplaced()) storage.clear(...keptAfterSignOut)
      // Reset the state before the signal: its listeners send requests, which must not carry the old token.
      this.$reset()
      loginStateEvent.signal()
    },
  },
})
