import type { CSSProperties } from 'vue'

/** A style whose lengths may be written in layout units, "20rpx", as the web view reads it. */
export const styleFromUnits = (style: CSSProperties = {}): CSSProperties =>
  Object.fromEntries(
    Object.entries(style).map(([name, value]) => [
      name,
      typeof value === 'string' ? value.replace(/(-?[\d.]+)rpx/g, (_, units) => `${Number(units) / 100}rem`) : value,
    ]),
  )
