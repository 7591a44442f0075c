// The styles come with the first screen all the same: Tailwind's classes must follow them to win over them.
import 'vant/es/dialog/style/index'
import 'vant/es/toast/style/index'
import { loadingText } from './loadingText'
import { swallowSecondTap } from './secondTap'
import { SilentStop } from './silentStop'

export interface Modal {
  title?: string
  content?: string
  /** Offers a way to say no. */
  cancel?: boolean
  confirmText?: string
  cancelText?: string
  /** The tenant's colour unless it is given. */
  confirmColor?: string
}

let vant: typeof import('./vantDialogs') | undefined

/**
 * Fetches what draws modals, toasts and the mask. Every page but the first waits for it: a modal that tells of a lost
 * network can't be fetched any more.
 */
export async function fetchDialogs() {
  return (vant ??= await import('./vantDialogs'))
}

const open = new Map<string, Promise<boolean>>()
let last: Promise<unknown> = Promise.resolve()

/**
 * Asks the user, and answers whether he agreed. Several modals wait their turn, whatever becomes of the pages that
 * asked. A modal that is up or waiting already isn't queued again: who asks second stops silently when it closes,
 * so that what follows the answer happens once.
 */
export function showModal(modal: Modal): Promise<boolean> {
  const key = JSON.stringify(modal)
  const twin = open.get(key)
  if (twin) return stopAfter(twin)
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
  // who only tells the user something doesn't wait, and has nothing to catch
  stop.catch(() => {})
  return stop
}

/** A modal is up or about to be. */
export const isAsking = () => open.size > 0

async function ask(modal: Modal) {
  const library = await fetchDialogs().catch(() => undefined)
  if (!library) return askByBrowser(modal)
  const { title, content, cancel = false, confirmText = '确定', cancelText = '取消', confirmColor } = modal
  // a tap that comes at once was meant for what stood there before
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
      // desk/keyboard.ts has the keys: Vant's own would take Escape for a no
      keyboardEnabled: false,
    })
    .then(
      () => true,
      () => false,
    )
}

/** The network went before Vant's modal was there. */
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

/** Blocks touches until the last owner has called what this gives back. The mask reads as its newest owner says that has words. */
export function showLoading(message: string) {
  const owner = { message }
  owners.add(owner)
  updateMask()
  return () => {
    owners.delete(owner)
    updateMask()
  }
}

// The mask makes way for a modal, which nobody could answer below it. A toast stands in the very place of its sign,
// so for that time it blocks unseen.
function updateMask() {
  if (!vant) {
    // without a network there is no mask
    fetchDialogs().then(updateMask, () => {})
    return
  }
  const all = [...owners]
  const newest = all.filter(({ message }) => message !== loadingText).pop() ?? all.pop()
  if (newest && !open.size) {
    mask ??= vant.showLoadingToast({ message: newest.message, forbidClick: true, duration: 0 })
    mask.open({ message: newest.message, className: { invisible: !!shownToast } })
  } else {
    mask?.close()
    mask = undefined
  }
}
