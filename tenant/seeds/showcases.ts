/*
 * Derives the details of a product, such as pictures, video, text and tasks, from its summary and
 * from small tables keyed by product id.
 */
import type { ProductSummary } from '../../src/common/api/records'
import type { Showcase } from '../state/catalogue.ts'
import { descriptionOf } from './descriptions.ts'
import { pitches, sharedPitches, testPitches } from './pitches.ts'

/** By the id of a course or class: the products to take after it, with their reduced prices. */
const tasks: Record<number, Record<number, number> | undefined> = {
  303: { 1101: 0, 1001: 4.9 },
  305: { 1102: 9.9 },
  401: { 1101: 0, 1001: 0, 1004: 0 },
  403: { 1101: 0, 1102: 9.9, 1001: 0, 1002: 4.9, 1004: 0 },
}

const filmed = [103, 109]
const exclusive = [325]
const growing = [303, 316, 321, 325]

/** These products have no picture but their cover. */
const onePicture = [129, 201, 325, 405]

/**
 * Object keys are strings, so the task ids go through `Number`. Integer keys come out in ascending
 * order: product 303 lists 1001 before 1101, whatever order `tasks` has.
 */
export function showcaseOf(product: ProductSummary, category: number): Showcase {
  const { id, img, name, tag_str } = product
  // The product's own pitch wins, then the one of its category. A test pitch, or else the name, is
  // used only if both are absent.
  const [tags, pitch] = pitches[id] ?? sharedPitches[category] ?? ['', testPitches[id] ?? name]
  // For `a.png` these are `a-2.png` and `a-3.png`.
  const views = onePicture.includes(id) ? [] : [2, 3].map((view) => img.replace('.png', `-${view}.png`))
  return {
    pictures: [img, ...views],
    video: filmed.includes(id) ? `/assets-server/video/goods-${id}.mp4` : undefined,
    content: descriptionOf(product, pitch, views.at(-1)),
    subtitle: tag_str ?? '',
    tags: product.tags ?? tags.split(' ').filter(Boolean),
    tasks: Object.entries(tasks[id] ?? {}).map(([product, price]) => ({ product: Number(product), price })),
    isExclusive: exclusive.includes(id),
    isGrowing: growing.includes(id),
  }
}
