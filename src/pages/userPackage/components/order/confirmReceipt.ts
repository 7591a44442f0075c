import type { Loose } from '@/common/api/records'
import { apiUserConfirmReceiving } from '@/common/api/user'
import { showModal, showToast } from '@/platform/dialogs'

export interface ReceiptWording {
  askReceived: string
  received: string
  icon?: 'success'
}

/** Lets the user confirm that they have received the goods. Returns whether they did. */
export async function confirmReceipt(order_id: Loose, { askReceived, received, icon }: ReceiptWording) {
  if (!(await showModal({ content: askReceived, cancel: true }))) return false
  await apiUserConfirmReceiving({ order_id })
  showToast(received, { icon })
  return true
}

/** The texts for the pages of a single order. The order list has other texts. */
export const receiptWording: ReceiptWording = { askReceived: '确认收到货了吗？', received: '订单收货成功' }
