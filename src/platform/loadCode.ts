import { showModal } from './dialogs'
import { SilentStop } from './errors'
import { withTimeout } from './http'
import { masked } from './masked'
import { isOnTop, topPage } from './pages/stack'
import { buildOnServer } from './runtime'

/** The names of the things whose code has failed to load. */
const failed = new Set<string>()

/**
 * Loads code that the app needs only after a tap: `loadCode('图片', () => import('./PictureViewer.vue'))`. If that fails, a modal says what
 * the user can do, and the promise fails with a `SilentStop`. It also fails if the user has opened another page meanwhile. Otherwise, they
 * would find a picture over the page when they come back.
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
  await reloadIfOnline()
  if (isOnTop(page)) await tellFailure(name)
}

/**
 * Loads the whole app again, with the same pages. Many browsers never load a script again after a failure, and only this helps then.
 * Without a network, the app stays open, because the browser would show an error page. It also stays open if the user has opened another
 * page meanwhile, because they may have typed something there. The promise resolves only if the app stays open.
 */
export function reloadIfOnline() {
  const page = topPage()
  async function reload() {
    if (!(await buildOnServer()) || !isOnTop(page)) return
    location.reload()
    await new Promise(() => {})
  }
  // The mask appears at once. Otherwise, the user could start something that the reload would break off.
  return masked(reload(), { delay: 0 })
}
