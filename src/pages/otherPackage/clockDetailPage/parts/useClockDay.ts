import { apiClockCheckUndo, apiClockInfo } from '@/common/api/Clock'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { aboveZero } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { unseen } from '@/platform/errors'
import { onPageHide, usePage } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { openChapters } from '../../components/taskPages'

/** Loads the task of a day for an owner of the product. When they come to the page, dialogs show the tips and the missed days. */
export function useClockDay(product_id?: Loose, date?: string) {
  const page = usePage()
  const flag = `isShowClock_${product_id}` as const
  // Read this only when the page opens. A user who comes back from making up a day then sees the dialog again.
  const hasGoneToMakeUp = !!storage.get(flag)

  const day = useRequest(apiClockInfo, {
    auto: false,
    defaultParam: { product_id, date },
    tellsFailure: true,
  })

  onUserChange(day.clear)

  /** The user has seen the dialogs since they came to the page. After a failed like, the page loads again without them. */
  let isTold = false
  onPageHide(() => (isTold = false))

  async function load() {
    const missedDays = hasGoneToMakeUp ? undefined : unseen(apiClockCheckUndo({ product_id }, { mask: false }))
    await day.refresh()
    if (isTold) return
    isTold = !!page.ifOnTop(() => day.success.value)
    // This is intended: the user sees the tips each time they come back to the page.
    const tips = day.success.value && day.data.value?.tips
    if (tips) await page.ifOnTop(() => showModal({ title: '打卡督学提示', content: tips, confirmText: '知道了' }))
    const missed = await missedDays
    if (aboveZero(missed)) await page.ifOnTop(() => offerMakeUp(missed))
  }

  /** This is the last dialog, because it may open another page. */
  async function offerMakeUp(missed: unknown) {
    const buttons = { cancel: true, cancelText: '知道了', confirmText: '去补卡' }
    if (!(await showModal({ title: '连续打卡失败', content: `你有${missed}个缺卡记录`, ...buttons }))) return
    storage.set(flag, 1)
    await openChapters(product_id)
  }

  return { day: { ...day, retry: load }, load }
}
