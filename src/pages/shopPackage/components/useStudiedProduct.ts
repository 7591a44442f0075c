import { watch } from 'vue'
import { apiProductDetail } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'
import { userStore } from '@/common/store/user_store'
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

  // what one user owns isn't the next one's
  watch(
    () => userStore().isLogin,
    () => {
      product.clear()
      void product.refresh()
    },
  )
  // the user can buy it on a page that this one leads to
  onPageShow(() => {
    if (!isOne(product.data.value?.power)) return product.refresh()
  })

  return product
}
