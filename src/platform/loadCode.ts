import { showModal } from './dialogs'
import { SilentStop } from './errors'
import { withTimeout } from './http'
import { masked } from './masked'
import { isOnTop, topPage } from './pages/stack'
import { buildOnServer, reloadIfOnline } from './runtime'

/** Whether any code has failed to load since the app has started. */
let hasFailed = false

/**
 * Loads code that the app needs only after a tap: `loadCode(() => import('./Sheet.vue'))`. If that fails, a modal says what the user can do,
 * and the promise fails with a `SilentStop`.
 */
export async function loadCode<Code>(load: () => Promise<Code>): Promise<Code> {
  const page = topPage()
  try {
    return await masked(withTimeout(load()))
  } catch (error) {
    console.error(error)
    if (isOnTop(page)) void explainFailure()
    throw new SilentStop()
  }
}

async function explainFailure() {
  const build = await masked(buildOnServer())
  // A newer build has replaced the script, or the browser never loads a script again after a failure. Only a reload of the app helps then.
  const needsReload = build === 'newer' || (build && hasFailed)
  hasFailed = true
  const offline = { content: '打开失败，请检查网络后重试' }
  if (!needsReload) return showModal(offline)
  const content = '打开失败，需要重新加载应用。未提交的内容可能会丢失。'
  const isAgreed = await showModal({ content, cancel: true, confirmText: '重新加载' })
  if (isAgreed && !(await masked(reloadIfOnline()))) await showModal(offline)
}
