import { apiIndexCustomtemplate, type IndexPaths } from '@/common/api/indexFamily'
import { useRequest } from '@/common/hooks/useRequest'
import { isOne, listOf, unlessEmpty } from '@/common/utils/loose'
import { useCoupons } from '../parts/useCoupons'
import { fetchBlocks } from './blockCode'

/** Loads a page's template and the code that draws it. Also loads the coupons, once for all blocks. */
export function useTemplate(which?: Parameters<IndexPaths['/index/customtemplate']>[0]) {
  const coupons = useCoupons()

  async function load() {
    const answer = unlessEmpty(await apiIndexCustomtemplate(which))
    void coupons.load()
    if (isOne(answer?.customerHomePage)) await fetchBlocks(listOf(answer!.component))
    return answer
  }

  return { template: useRequest(load, { tellsFailure: true }), coupons }
}
