import { apiIndexCustomtemplate, type IndexPaths } from '@/common/api/indexFamily'
import { useRequest } from '@/common/hooks/useRequest'
import { isOne, listOf, unlessEmpty } from '@/common/utils/loose'
import { useCoupons } from '../parts/useCoupons'
import { fetchBlocks } from './blockCode'

/** How many milliseconds the other blocks wait for a block whose code is slow. If it comes later, it pushes them down. */
const maxWait = 10_000

/** Loads a page's template and the code that draws it. Also loads the coupons, once for all blocks. */
export function useTemplate(which?: Parameters<IndexPaths['/index/customtemplate']>[0]) {
  const coupons = useCoupons()

  async function load() {
    const answer = unlessEmpty(await apiIndexCustomtemplate(which))
    void coupons.load()
    if (isOne(answer?.customerHomePage)) {
      // `TemplateBlocks` tries again if some of it is missing.
      const code = fetchBlocks(listOf(answer!.component)).catch(() => {})
      await Promise.race([code, new Promise((resolve) => setTimeout(resolve, maxWait))])
    }
    return answer
  }

  return { template: useRequest(load, { tellsFailure: true }), coupons }
}
