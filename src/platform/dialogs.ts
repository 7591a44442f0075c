import { allowMultipleToast, showLoadingToast, showToast as toast } from 'vant/es/toast'
import { showConfirmDialog } from 'vant/es/dialog'
import 'vant/es/dialog/style/index'
import 'vant/es/toast/style/index'

export interface Modal {
  title?: string
  content?: string
  /** Offers a way to say no. */
  cancel?: boolean
  confirmText?: string
  cancelText?: string
}

const open = new Map<string, Promise<boolean>>()
let last: Promise<unknown> = Promise.resolve()

/**
 * Asks the user, and answers whether he agreed. Several modals wait their turn, whatever becomes of the pages that
 * asked. A modal that is up or waiting already isn't queued again: who asks second is answered false when it closes,
 * so that what follows a yes happens once.
 */
export function showModal(modal: Modal): Promise<boolean> {
  const key = JSON.stringify(modal)
  const twin = open.get(key)
  if (twin) return twin.then(() => false)
  const answer = last.then(() => ask(modal))
  open.set(key, answer)
  updateMask()
  last = answer.then(() => {
    open.delete(key)
    updateMask()
  })
  return answer
}

/** A modal is up or about to be. */
export const isAsking = () => open.size > 0

function ask({ title, content, cancel = false, confirmText = '确定', cancelText = '取消' }: Modal) {
  return showConfirmDialog({
    title,
    message: content,
    showCancelButton: cancel,
    confirmButtonText: confirmText,
    cancelButtonText: cancelText,
    closeOnPopstate: false,
  }).then(
    () => true,
    () => false,
  )
}

// a toast must not take the place of the loading mask
allowMultipleToast()

let lastToast: { close: () => void } | undefined

export function showToast(message: string, { icon }: { icon?: 'success' | 'fail' } = {}) {
  lastToast?.close()
  lastToast = toast({ message, type: icon ?? 'text', wordBreak: 'break-word' })
}

let owners = 0
let maskText = ''
let mask: { close: () => void } | undefined

/** Blocks touches until the last owner has called what this gives back. */
export function showLoading(message: string) {
  owners++
  maskText = message
  updateMask()
  let owning = true
  return () => {
    if (!owning) return
    owning = false
    owners--
    updateMask()
  }
}

// the mask makes way for a modal, which nobody could answer below it
function updateMask() {
  if (owners && !open.size) {
    mask ??= showLoadingToast({ message: maskText, forbidClick: true, duration: 0 })
  } else {
    mask?.close()
    mask = undefined
  }
}
