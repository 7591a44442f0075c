import type { CSSProperties } from 'vue'
import type { Loose } from '@/common/api/records'

/** Converts layout units to a CSS length. */
export const rem = (units: Loose) => `${Number(units) / 100}rem`

/** Converts pixels to a CSS length. A pixel is two layout units. */
export const px = (pixels?: Loose) => rem((Number(pixels) || 0) * 2)

/** Converts the lengths in a style from layout units ("20rpx") to CSS lengths. */
export const styleFromUnits = (style: CSSProperties = {}): CSSProperties =>
  Object.fromEntries(
    Object.entries(style).map(([name, value]) => [
      name,
      typeof value === 'string' ? value.replace(/(-?[\d.]+)rpx/g, (_, units) => rem(units)) : value,
    ]),
  )
