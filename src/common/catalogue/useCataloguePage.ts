import { computed } from 'vue'
import { ProductType, type Loose, type ProductSummary } from '@/common/api/records'
import { useSceneParams } from '@/common/hooks/useSceneParams'
import { RecommendPlace, useRecommendations } from '@/common/product/useRecommendations'
import { goProduct } from '@/common/utils/goProduct'
import { asNumber } from '@/common/utils/loose'
import { onPageShow } from '@/platform/pages'
import { useCatalogue, type CatalogueOptions } from './useCatalogue'

/** Some catalogues mark choices in this colour, whatever the tenant's colour is. */
export const orange = '#fa6234'

interface Options extends Pick<CatalogueOptions, 'type' | 'followsMode'> {
  /** Loads recommendations also after every answer of the list, not only each time the page is shown. */
  recommendsAfterAnswer?: boolean
}

export type CataloguePage = ReturnType<typeof useCataloguePage>

/**
 * The data for `CatalogueBody`: a catalogue of courses or classes, which loads each time the page is shown, and its
 * recommendations.
 */
export function useCataloguePage(
  props: { sub_cate_id?: number; shareId?: string; scene?: string },
  { type, followsMode, recommendsAfterAnswer }: Options,
) {
  // Live courses and bundles have the same page and the same recommendations as courses.
  const family = type === ProductType.class ? type : ProductType.course

  const recommendations = useRecommendations(RecommendPlace.products)
  const recommend = () => recommendations.load({ product_type: family })
  const catalogue = useCatalogue({
    type,
    subCateId: asNumber(useSceneParams(props)('sub_cate_id')),
    followsMode,
    onAnswer: recommendsAfterAnswer ? recommend : undefined,
  })

  onPageShow(() => {
    void catalogue.load()
    void recommend()
  })

  return {
    ...catalogue,
    /** Only a catalogue with a drawer shows them. */
    recommended: computed(() => (catalogue.hasDrawer ? recommendations.products.value : [])),
    awaitsRecommended: recommendations.isLoading,
    open: ({ id }: ProductSummary) => goProduct(id, family),
    shareQuery: (shareId: Loose) => ({ sub_cate_id: catalogue.subCateId.value, shareId }),
  }
}
