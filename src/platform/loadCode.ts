import { isModalOpen, showModal } from './dialogs'
import { SilentStop } from './errors'
import { withTimeout } from './http'
import { isChanging, masked } from './masked'
import { isOnTop, topPage } from './pages/stack'
import { buildOnServer } from './runtime'

/** The names of the things whose code has failed to load. */
const failed = new Set<string>()

/**
 * Loads code that the app needs only after a tap: `loadCode('图片', () => import('./PictureViewer.vue'))`. If that fails, a modal says what
 * the user can do, and the promise fails with a `SilentStop`. The promise also fails if the user has opened another page meanwhile. If a
 * picture opened then, it would cover the first page when the user comes back.
 */
export async function loadCode<Code>(name: string, load: () => Promise<Code>): Promise<Code> {
  const page = topPage()
  const hasFailedBefore = failed.has(name)
  try {
    const code = await masked(withTimeout(load()))
    if (isOnTop(page)) return code
  } catch (error) {
    console.error(error)
    failed.add(name)
    if (isOnTop(page)) void (hasFailedBefore ? offerReload(name) : tellFailure(name))
  }
  throw new SilentStop()
}

const tellFailure = (name: string) => showModal({ content: `${name}打开失败，请检查网络后重试` })

async function offerReload(name: string) {
  const content = `${name}仍然打不开。请检查网络，或者重新加载应用。未提交的内容可能会丢失。`
  if (!(await showModal({ content, cancel: true, confirmText: '重新加载' }))) return
  const page = topPage()
  await masked(reloadIfOnline(), { delay: 0 })
  if (isOnTop(page)) await tellFailure(name)
}

/**
 * Loads the whole app again, with the same pages. Many browsers never load a script again after a failure, and only this helps then.
 * Without a network, the app stays open, because the browser would show an error page. It also stays open if the user has gone on
 * meanwhile: the reload would close a modal, break off a change, or delete what they have typed on another page. The promise resolves only
 * if the app stays open.
 */
export async function reloadIfOnline() {
  const page = topPage()
  const isOnline = !!(await buildOnServer())
  if (!isOnline || !isOnTop(page) || isModalOpen() || isChanging()) return
  location.reload()
  // The old page stays until the browser has the new one. The mask keeps the user from starting something there.
  await masked(new Promise(() => {}), { delay: 0 })
}
