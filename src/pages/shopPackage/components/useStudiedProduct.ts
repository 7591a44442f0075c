import { apiProductDetail } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { isOne } from '@/common/utils/loose'
import { onPageShow, usePage } from '@/platform/pages'

/** The product whose lessons or chapters a page offers. It gives the page its title. */
export function useStudiedProduct(id: Loose) {
  const page = usePage()
  const product = useRequest(apiProductDetail, {
    auto: false,
    defaultParam: { id },
    successCallBack: (answer) => answer && page.setTitle(answer.name),
  })

  onUserChange(product.restart)
  // the user can buy it on a page that this one leads to
  onPageShow(() => {
    if (!isOne(product.data.value?.power)) return product.refresh()
  })

  return product
}
