import { apiProductGetWatermark } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'

/** The watermark of a product, which names the user. It loads without a mask, and if it fails, the page has no watermark. */
export const useWatermark = (product_id: Loose | undefined) =>
  useRequest(() => apiProductGetWatermark({ product_id }, { mask: false }), { showsChanges: true }).data
