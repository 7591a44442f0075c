import type { ProductSummary } from '../../src/common/api/records'
import type { Showcase } from '../state/catalogue.ts'

/** What follows the study of a course or a class: products by their ids, with what they cost then. */
const tasks: Record<number, Record<number, number> | undefined> = {
  303: { 1101: 0, 1001: 4.9 },
  305: { 1102: 9.9 },
  401: { 1101: 0, 1001: 0, 1004: 0 },
  403: { 1101: 0, 1102: 9.9, 1001: 0, 1002: 4.9, 1004: 0 },
}

const filmed = [103, 109]
const exclusive = [325]
const growing = [303, 316, 321, 325]

export function showcaseOf({ id, img, name }: ProductSummary): Showcase {
  return {
    pictures: [img],
    video: filmed.includes(id) ? `/assets-server/video/goods-${id}.mp4` : undefined,
    content: `<p>${name}</p>`,
    subtitle: '',
    tags: [],
    tasks: Object.entries(tasks[id] ?? {}).map(([product, price]) => ({ product: Number(product), price })),
    isExclusive: exclusive.includes(id),
    isGrowing: growing.includes(id),
  }
}
