/** The icons of the two promotions, as SVG paths in a square of 24 by 24. They need `fill-rule="evenodd"`. */
export const emblems = {
  seckill: 'M13.5 2 4 13.6h6.4L9 22l11-12.4h-7z',
  discount: 'M3 4.5A1.5 1.5 0 0 1 4.5 3h7.3L21 12.2 12.2 21 3 11.8zM8 6a2 2 0 1 0 0 4 2 2 0 0 0 0-4z',
}
