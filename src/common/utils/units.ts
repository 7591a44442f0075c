import type { CSSProperties } from 'vue'
import type { Loose } from '@/common/api/records'

/** A length in layout units, as the web view reads it. */
export const rem = (units: Loose) => `${Number(units) / 100}rem`

/** A length that is given in pixels, of which each is two units. */
export const px = (pixels?: Loose) => rem((Number(pixels) || 0) * 2)

/** A style whose lengths may be written in layout units, "20rpx", as the web view reads it. */
export const styleFromUnits = (style: CSSProperties = {}): CSSProperties =>
  Object.fromEntries(
    Object.entries(style).map(([name, value]) => [
      name,
      typeof value === 'string' ? value.replace(/(-?[\d.]+)rpx/g, (_, units) => rem(units)) : value,
    ]),
  )
