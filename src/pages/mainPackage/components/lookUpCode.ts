import { oneAtATime } from '@/common/utils/oneAtATime'
import { showLoading } from '@/platform/dialogs'
import { scanCode } from '@/platform/scanner'

/** Scans a code. The booking pages have no answer to one yet, so the user only sees that it was read. */
export const lookUpCode = oneAtATime(async () => {
  if ((await scanCode()) === undefined) return
  setTimeout(showLoading('结果查询中'), 1500)
})
