import { apiProductGetWatermark } from '@/common/api/product'
import type { Loose } from '@/common/api/records'
import { useRequest } from '@/common/hooks/useRequest'

/** A product's watermark. Nobody waits for it, and without an answer there is none. */
export const useWatermark = (product_id: Loose | undefined) =>
  useRequest(() => apiProductGetWatermark({ product_id }, { mask: false })).data
