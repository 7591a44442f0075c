import { apiPackageQrcodeInflateCoupon, type SharedCouponPackage } from '@/common/api/PackageQrcode'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'

/** What the user can pass on to friends. It is another user's after a sign-in, and a visitor has nothing. */
export function useSharedPackages<Shown = SharedCouponPackage[]>(
  /** What the page shows of them. */
  transform?: (all: SharedCouponPackage[]) => Shown,
) {
  const packages = useRequest(apiPackageQrcodeInflateCoupon, { transform })
  onUserChange(packages.restart)
  return packages
}
