import { watch } from 'vue'
import { apiPackageQrcodeInflateCoupon, type SharedCouponPackage } from '@/common/api/PackageQrcode'
import { useRequest } from '@/common/hooks/useRequest'
import { userStore } from '@/common/store/user_store'

/** What the user can pass on to friends. It is another user's after a sign-in, and a visitor has nothing. */
export function useSharedPackages<Shown = SharedCouponPackage[]>(
  /** What the page shows of them. */
  transform?: (all: SharedCouponPackage[]) => Shown,
) {
  const packages = useRequest(apiPackageQrcodeInflateCoupon, { transform })
  const user = userStore()
  watch(
    () => user.token,
    () => {
      packages.clear()
      return packages.run()
    },
  )
  return packages
}
