import { withTimeout } from '@/platform/http'
import { reloadIfOnline } from '@/platform/loadCode'
import { usePage } from '@/platform/pages'
import { useRequest } from './useRequest'

/**
 * Loads the code of one part of a page. `<M-DataState>` draws the result. Many browsers never load a script again after a failure. So if
 * "重试" fails, too, the whole app loads again. It doesn't ask the user first, so don't use this on a page where they type something.
 */
export function useCode<Code>(load: () => Promise<Code>, options?: { auto?: boolean }) {
  const page = usePage()
  let hasFailed = false

  async function loadOrReloadApp() {
    try {
      return await withTimeout(load())
    } catch (error) {
      if (hasFailed) await page.ifOnTop(reloadIfOnline)
      hasFailed = true
      throw error
    }
  }

  return useRequest(loadOrReloadApp, options)
}
