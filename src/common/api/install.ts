import type { App } from 'vue'
import { offerMembership } from '@/common/member/goMemberCentre'
import { globalStore } from '@/common/store/global_store'
import { confirmSignIn } from '@/common/store/lapses'
import { userStore } from '@/common/store/user_store'
import { goLogin, goPageWithLogin, isSignInPage } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { reportError } from '@/platform/errors'
import { sendJson, type HttpAnswer } from '@/platform/http'
import { currentPage, showTopPageAgain, topPage } from '@/platform/pages'
import { restartApp } from '@/platform/pages/keptPages'
import { storage } from '@/platform/storage'
import { settings } from '@/settings'
import {
  envelopeOf,
  HttpRequest,
  Interceptor,
  madeChanges,
  RequestError,
  SignedOut,
  SignInNeeded,
  WordlessRefusal,
  type RequestConfig,
  type ResponseEnvelope,
} from './request'

class AuthInterceptor extends Interceptor {
  async request(config: RequestConfig) {
    const user = userStore()
    if (config.auth && !user.isLogin) throw new SignedOut('登录异常')
    const token = config.token ?? (user.isExpired ? undefined : user.token)
    // Without the token, a reload would replace the user's data by what visitors see.
    if (user.isExpired && !token && (config.auth || config.isReload)) throw askToSignInAgain(config)
    config.header = { ...config.header, channel: globalStore().isCollege ? 'college' : 'know_store' }
    if (token) config.header.authorization = token
    return config
  }
}

class PlatformInterceptor extends Interceptor {
  async request(config: RequestConfig) {
    config.header = { ...config.header, platform: 'app' }
    return config
  }
}

/**
 * The statuses with which the server refuses a call. The user is told here what to do, whichever page they are on. The call fails
 * without waiting for that.
 */
const refusals: Record<number, (config: RequestConfig) => void | Promise<void>> = {
  // Restart only if the request carried the current token. Otherwise a 431 at start-up would loop.
  431: (config) => {
    if (signOutOwnerOf(config)) restartApp()
  },
  432: () => globalStore().stop('您的店铺正在装修中', '/pages/shopPackage/ErrorPage/ErrorPage2'),
  115: async () => {
    await offerMembership({ content: '开通会员畅享更多会员权益' })
  },
  110: async () => {
    const agreed = await showModal({
      title: '请先开通题库',
      content: '每日一练需开通题库才能练习！',
      cancel: true,
      confirmText: '开通题库',
    })
    if (!agreed) return
    const params = { id: storage.get('q_id') }
    await goPageWithLogin({ url: '/pages/shopPackage/ShopDetailPage/QuestionDetailPage', params })
  },
}

/** The refusals that offer a membership or a question bank. */
const offers = [110, 115]

/** Signs out only if the request carried the current token. A late answer must not sign out a user who has signed in since. */
function signOutOwnerOf({ header }: RequestConfig) {
  const user = userStore()
  if (!user.token || header.authorization !== user.token) return false
  user.logout()
  return true
}

/**
 * Call this when the user's sign-in has ended. Opens the sign-in page on top of their page, which keeps what they have typed. If they go
 * back from it, it opens again only for a request that they wait for. If no page is open yet, the sign-in page can't open. `App.vue`
 * then loads the user's record again when the first page is open, and the server's refusal leads here once more. Returns the error for
 * the request.
 */
function askToSignInAgain({ isAwaited }: RequestConfig) {
  const user = userStore()
  const page = topPage()
  if (page?.route.isEntry) {
    // The app is starting. After the sign-out, it opens the sign-in page instead of home. If home is already loading, don't sign out:
    // `App.vue` loads the user's record again when home is open.
    currentPage().ifOnTop(() => user.logout())
  } else if (page) {
    const isNew = !user.isExpired
    user.isExpired = true
    if ((isNew || isAwaited) && !isSignInPage(page.route.path)) goLogin().catch(reportError)
  }
  return new SignInNeeded()
}

/** The server wants a signed-in user. Ends the sign-in if the request carried the current token. Returns the error for the request. */
function endSignInOf(config: RequestConfig) {
  const user = userStore()
  const sent = config.header.authorization
  if (config.token || !user.isLogin) return new SignedOut('未登录')
  // The user has signed in again since the request was sent.
  if (sent && sent !== user.token) return new RequestError('请重试')
  return askToSignInAgain(config)
}

class ResponseInterceptor extends Interceptor {
  async reponse(config: RequestConfig, answer: HttpAnswer): Promise<unknown> {
    // Never log the fields: they contain passwords, codes and identity numbers.
    const took = Math.round(performance.now() - config.sentAt)
    const { statusCode, data } = answer
    console.info(`${config.url} ${statusCode} ${(data as ResponseEnvelope | null)?.status ?? '-'} ${took}ms`)
    const body = envelopeOf(answer)
    const status = Number(body.status)
    if (config.catchResponse) {
      const refuse = refusals[status]
      if (refuse) {
        if (!(config.quiet && offers.includes(status))) Promise.resolve(refuse(config)).catch(reportError)
        config.refused = true
        return false
      }
      if (status === 400) throw body.msg ? new RequestError(body.msg) : new WordlessRefusal('网络请求异常')
      if (status === 430) {
        const { authorization, ...header } = config.header
        // Some servers refuse every call with an ended token, even the one for the navigation, without which the app has no home. So send
        // the calls for the shell again without the token. All others must fail: the page would take what visitors see for the user's.
        if (!config.url.startsWith('/index/') || config.isReload || !authorization) throw endSignInOf(config)
        config.header = header
        return this.reponse(config, await sendJson(HttpRequest.base + config.url, config.data, config))
      }
    }
    if (config.auth && config.header.authorization === userStore().token) confirmSignIn(config.sentAt)
    return config.rawResponse ? body : body.data
  }
}

/**
 * Returns a function that loads again what the user sees after a failed change. The server may have made the change without an
 * answer, or had made it before. A network that has lost an answer often stays away for some seconds. Then the function waits until
 * the user's record arrives, and loads the page once more.
 */
function createReload() {
  let awaitsNetwork = false
  return async () => {
    madeChanges.value++
    showTopPageAgain()
    const user = userStore()
    if (!user.isLogin || awaitsNetwork) return
    awaitsNetwork = true
    const wasAway = await user.renewUserInfo()
    awaitsNetwork = false
    // Not at each try: a page that is shown again may fold its rows or drop the user's ticks.
    if (wasAway) showTopPageAgain()
  }
}

/** Sets up the calls to the tenant server. Runs once, before the first page. */
export const install = (app: App) => {
  HttpRequest.base = settings.apiBase
  const reload = createReload()
  HttpRequest.changeFailed = () => void reload()
  HttpRequest.interceptorList = [new AuthInterceptor(), new PlatformInterceptor(), new ResponseInterceptor()]
  app.config.globalProperties._http = HttpRequest
}
