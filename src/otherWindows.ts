// A browser can have the app open in several windows. They share what the phone keeps, but each has its own memory. So each window takes
// over what the user has done in another one when they come back to it. The installed app has only one window.

import { takeOverChanges } from './common/api/request'
import { globalStore } from './common/store/global_store'
import { userStore } from './common/store/user_store'
import { isSignInPage } from './common/utils/goPage'
import { untilAnswered } from './common/utils/untilAnswered'
import { isStarting } from './firstPage'
import { unseen } from './platform/errors'
import { TransportError } from './platform/http'
import { masked } from './platform/masked'
import { closeTopPages, showTopPageAgain, topPage } from './platform/pages'
import { currentEntry, restartApp } from './platform/pages/keptPages'
import { parseUrl } from './platform/pages/route'
import { buildOnServer } from './platform/runtime'

/** Takes over what the user has done in another window. Call this when they come back to the app. */
export async function followOtherWindows() {
  // The start reads everything from the phone.
  if (isStarting() || globalStore().hasStopped) return
  const user = userStore()
  const signIn = await user.followPhone()
  if (signIn === 'changed') return restart()
  if (!takeOverChanges() && signIn === 'same') return
  // The user may have other addresses now, or more points.
  unseen(user.getUserInfo())
  if (user.address.length) user.setAddress()
  if (signIn === 'same' || !isSignInPage(topPage()!.route.path)) showTopPageAgain()
  else if (!closeTopPages(isSignInPage)) void globalStore().goHome()
}

/**
 * Loads the app again after a sign-in or sign-out in another window. Otherwise the user would pay here for the account that they have
 * left.
 */
async function restart() {
  // Without a network, the browser would replace the app with an error page.
  await masked(untilAnswered(askServer), { delay: 0 })
  // A visitor's pages stay open. All others belong to somebody else.
  const pages = userStore().isLogin ? [] : currentEntry().pages
  restartApp(pages?.filter((url) => !isSignInPage(parseUrl(url).path)))
}

async function askServer() {
  if (!(await buildOnServer())) throw new TransportError()
}
