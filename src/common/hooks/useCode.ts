import { withTimeout } from '@/platform/http'
import { reloadIfOnline } from '@/platform/loadCode'
import { usePage } from '@/platform/pages'
import { useRequest } from './useRequest'

/**
 * Loads the code of one part of a page. `<M-DataState>` draws the result. If the user tries again and it fails again, the whole app loads
 * again, because many browsers never load a script again after a failure.
 */
export function useCode<Code>(load: () => Promise<Code>, options?: { auto?: boolean }) {
  const page = usePage()
  let hasFailed = false

  async function loadOrRestart() {
    try {
      return await withTimeout(load())
    } catch (error) {
      if (hasFailed) await page.ifOnTop(reloadIfOnline)
      hasFailed = true
      throw error
    }
  }

  return useRequest(loadOrRestart, options)
}
