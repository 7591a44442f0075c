import { apiProductDetail } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { isOne } from '@/common/utils/loose'
import { onPageShow, usePage } from '@/platform/pages'

/** Loads the product whose lessons or chapters a page shows, and uses its name as the page's title. */
export function useStudiedProduct(id: Loose) {
  const page = usePage()
  const product = useRequest(apiProductDetail, {
    auto: false,
    defaultParam: { id },
    successCallBack: (answer) => answer && page.setTitle(answer.name),
  })

  onUserChange(product.restart)
  // The user may have bought the product on another page.
  onPageShow(() => {
    if (!isOne(product.data.value?.power)) return product.refresh()
  })

  return product
}
