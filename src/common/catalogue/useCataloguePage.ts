import { computed } from 'vue'
import { ProductType, type Loose, type ProductSummary } from '@/common/api/records'
import { useSceneParams } from '@/common/hooks/useSceneParams'
import { RecommendPlace, useRecommendations } from '@/common/product/useRecommendations'
import { goProduct } from '@/common/utils/goProduct'
import { asNumber } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'
import { useCatalogue, type CatalogueOptions } from './useCatalogue'

/** What some catalogues mark a choice with, whatever the tenant's colours. */
export const orange = '#fa6234'

interface Options extends Pick<CatalogueOptions, 'type' | 'followsMode'> {
  /** Asks for recommendations after every answer of the list, besides on every show. */
  recommendsAnew?: boolean
}

export type CataloguePage = ReturnType<typeof useCataloguePage>

/** What `CatalogueBody` draws: a catalogue of courses or classes that loads on every show, and what it recommends. */
export function useCataloguePage(
  props: { sub_cate_id?: number; shareId?: string; scene?: string },
  { type, followsMode, recommendsAnew }: Options,
) {
  // live courses and bundles are courses when it comes to their page, and to what is recommended with them
  const family = type === ProductType.class ? type : ProductType.course

  const recommendations = useRecommendations(RecommendPlace.products)
  const recommend = () => recommendations.load({ product_type: family })
  const catalogue = useCatalogue({
    type,
    subCateId: asNumber(useSceneParams(props)('sub_cate_id')),
    followsMode,
    onAnswer: recommendsAnew ? recommend : undefined,
  })

  onPageShow(() => {
    void catalogue.load()
    void recommend()
  })

  return {
    ...catalogue,
    /** They go with the shop's look. */
    recommended: computed(() => (catalogue.hasDrawer ? recommendations.products.value : [])),
    awaitsRecommended: recommendations.isAwaiting,
    open: ({ id }: ProductSummary) => goProduct(id, family),
    shareQuery: (shareId: Loose) => ({ sub_cate_id: catalogue.subCateId.value, shareId }),
  }
}
