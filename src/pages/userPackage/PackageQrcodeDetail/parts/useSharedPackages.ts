import { apiPackageQrcodeInflateCoupon, type SharedCouponPackage } from '@/common/api/PackageQrcode'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'

/** The coupon packages that the user can share. They load again if another user signs in, and a visitor has none. */
export function useSharedPackages<Shown = SharedCouponPackage[]>(
  /** Returns what the page shows of the packages. */
  transform?: (all: SharedCouponPackage[]) => Shown,
) {
  const packages = useRequest(apiPackageQrcodeInflateCoupon, { transform })
  onUserChange(packages.restart)
  return packages
}
