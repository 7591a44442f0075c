import { showModal } from './dialogs'
import { SilentStop } from './errors'
import { withTimeout } from './http'
import { masked } from './masked'
import { buildOnServer } from './runtime'

let hasFailed = false

/**
 * Loads code that the app needs only after a tap: `loadCode(() => import('./Sheet.vue'))`. If that fails, a modal says what the user can do,
 * and the promise fails with a `SilentStop`.
 */
export async function loadCode<Code>(load: () => Promise<Code>): Promise<Code> {
  try {
    return await masked(withTimeout(load()))
  } catch (error) {
    console.error(error)
    void explainFailure()
    throw new SilentStop()
  }
}

async function explainFailure() {
  // Many browsers never load a script again after a failure. If the network is back, only a reload of the whole app helps then.
  const needsReload = hasFailed && (await masked(buildOnServer()))
  hasFailed = true
  if (!needsReload) return showModal({ content: '打开失败，请检查网络后重试' })
  const content = '打开失败，需要重新加载应用。未提交的内容可能会丢失。'
  if (await showModal({ content, cancel: true, confirmText: '重新加载' })) location.reload()
}
