import type { MenuEntry } from '@/common/api/pageTemplate'
import { shelves } from '../parts/shelves'

const firstPage = 10

// a map, since an object would also know a kind named "constructor"
const ways = new Map(Object.entries(shelves))

/** Ten entries on the first page and all others on the second. One of an unknown kind leads nowhere. */
export function menuPages(entries: MenuEntry[]) {
  const all = entries.map(({ type, icon, name }) => ({ icon, name, open: ways.get(type), isInert: !ways.has(type) }))
  return [all.slice(0, firstPage), all.slice(firstPage)].filter((page) => page.length)
}
