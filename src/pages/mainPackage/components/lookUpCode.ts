import { oneAtATime } from '@/common/utils/oneAtATime'
import { showLoading } from '@/platform/dialogs'
import { scanCode } from '@/platform/scanner'

/** Scans a code. The booking pages can't use it yet, so the user only sees a loading message. */
export const lookUpCode = oneAtATime(async () => {
  if ((await scanCode()) === undefined) return
  setTimeout(showLoading('结果查询中'), 1500)
})
