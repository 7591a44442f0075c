// The first screen needs no dialogs, but it needs their styles: Tailwind's classes must come later to override them.
import 'vant/es/dialog/style/index'
import 'vant/es/toast/style/index'
import { loadingText } from './loadingText'
import { swallowSecondTap } from './secondTap'
import { SilentStop } from './silentStop'

export interface Modal {
  title?: string
  content?: string
  /** Adds a second button, which says no. */
  cancel?: boolean
  confirmText?: string
  cancelText?: string
  /** The default is the tenant's colour. */
  confirmColor?: string
}

let vant: typeof import('./vantDialogs') | undefined

/**
 * Loads the code that draws modals, toasts and the loading mask. Every page but the first waits for it. If the network
 * fails later, the modal that says so can't be loaded any more.
 */
export async function fetchDialogs() {
  return (vant ??= await import('./vantDialogs'))
}

const open = new Map<string, Promise<boolean>>()
let last: Promise<unknown> = Promise.resolve()

/**
 * Shows a modal, and returns whether the user agreed. Modals are shown one after the other, even if the page that asked
 * has closed. If the same modal is already open or waiting, it isn't shown again. The second caller then gets a
 * `SilentStop`, so that what follows the answer happens only once.
 */
export function showModal(modal: Modal): Promise<boolean> {
  const key = JSON.stringify(modal)
  const pendingAnswer = open.get(key)
  if (pendingAnswer) return stopAfter(pendingAnswer)
  const answer = last.then(() => ask(modal))
  open.set(key, answer)
  updateMask()
  last = answer.then(() => {
    open.delete(key)
    updateMask()
  })
  return answer
}

function stopAfter(answer: Promise<boolean>) {
  const stop = answer.then(() => Promise.reject(new SilentStop()))
  // A caller that only tells the user something doesn't wait for the answer, and so doesn't catch this.
  stop.catch(() => {})
  return stop
}

/** Whether a modal is open or waiting. */
export const isModalOpen = () => open.size > 0

async function ask(modal: Modal) {
  const library = await fetchDialogs().catch(() => undefined)
  if (!library) return askByBrowser(modal)
  const { title, content, cancel = false, confirmText = '确定', cancelText = '取消', confirmColor } = modal
  // A tap at this moment is meant for what was there before the modal.
  swallowSecondTap()
  return library
    .showConfirmDialog({
      title,
      message: content,
      showCancelButton: cancel,
      confirmButtonText: confirmText,
      confirmButtonColor: confirmColor,
      cancelButtonText: cancelText,
      closeOnPopstate: false,
      // Each modal is drawn anew. If a browser has translated this one, Vue can't change its texts any more, and the next modal would show
      // this question again.
      destroyOnClose: true,
      // `desktop/keyboard.ts` handles the keys. Vant would take Escape for a no.
      keyboardEnabled: false,
    })
    .then(
      () => true,
      () => false,
    )
}

/** For a network that fails before Vant's modal is loaded. */
function askByBrowser({ title, content, cancel }: Modal) {
  const text = [title, content].filter(Boolean).join('\n')
  if (cancel) return confirm(text)
  alert(text)
  return true
}

let shownToast: { close: () => void } | undefined

export function showToast(message: string, { icon }: { icon?: 'success' | 'fail' } = {}) {
  if (!vant) {
    void fetchDialogs().then(
      () => showToast(message, { icon }),
      () => alert(message),
    )
    return
  }
  shownToast?.close()
  const own = vant.showToast({
    message,
    type: icon ?? 'text',
    wordBreak: 'break-word',
    onClose() {
      if (shownToast === own) shownToast = undefined
      updateMask()
    },
  })
  shownToast = own
  updateMask()
}

const owners = new Set<{ message: string }>()
let mask: ReturnType<typeof import('./vantDialogs').showLoadingToast> | undefined

/**
 * Shows the loading mask, which blocks touches, until the returned function is called. After several calls, the mask
 * closes with the last one. It shows the latest message that isn't the default one.
 */
export function showLoading(message: string) {
  const owner = { message }
  owners.add(owner)
  updateMask()
  return () => {
    owners.delete(owner)
    updateMask()
  }
}

// The mask closes while a modal is open, because the user must be able to answer. While a toast is shown, the mask
// still blocks touches but is invisible at once, because both have the same place on the screen.
function updateMask() {
  if (!vant) {
    // Without a network, no mask is shown.
    fetchDialogs().then(updateMask, () => {})
    return
  }
  const all = [...owners]
  const newest = all.filter(({ message }) => message !== loadingText).pop() ?? all.pop()
  if (newest && !open.size) {
    mask ??= vant.showLoadingToast({ message: newest.message, forbidClick: true, duration: 0 })
    mask.open({ message: newest.message, className: { 'invisible !transition-none': !!shownToast } })
  } else {
    mask?.close()
    mask = undefined
  }
}
