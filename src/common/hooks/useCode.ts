import { markRaw } from 'vue'
import { reloadIfOnline } from '@/platform/runtime'
import { useRequest } from './useRequest'

/**
 * Loads the code of one part of a page: `useCode(async () => (await import('./Chart.vue')).default)`. `<M-DataState>` draws the result. If
 * its "重试" fails, too, the whole app loads again.
 */
export function useCode<Code extends object>(load: () => Promise<Code>, options?: { auto?: boolean }) {
  const code = useRequest(async () => markRaw(await load()), options)
  async function retry() {
    await code.retry()
    if (code.error.value) await reloadIfOnline()
  }
  return { ...code, retry }
}
