import { watch } from 'vue'
import { apiProductDetail } from '@/common/api/product'
import { useRequest } from '@/common/hooks/useRequest'
import { userStore } from '@/common/store/user_store'
import { isOne } from '@/common/utils/loose'
import { onPageShow, usePage } from '@/platform/pages'

/** The product whose lessons a page plays. It gives the page its title. */
export function useStudiedProduct(id?: string) {
  const page = usePage()
  const product = useRequest(apiProductDetail, {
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
  // he can buy it on the way
  onPageShow(() => {
    const { data, refresh } = product
    if (data.value && !isOne(data.value.power)) return refresh()
  })

  return product
}
