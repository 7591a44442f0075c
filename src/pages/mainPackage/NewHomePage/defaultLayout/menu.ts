import type { MenuEntry } from '@/common/api/pageTemplate'
import { shelves } from '../parts/shelves'

const firstPage = 10

// A map, because an object would also find a kind named "constructor".
const ways = new Map(Object.entries(shelves))

/** Puts ten entries on the first page, and all others on the second. An entry of an unknown kind can't be tapped. */
export function menuPages(entries: MenuEntry[]) {
  const all = entries.map(({ type, icon, name }) => ({ icon, name, open: ways.get(type), isInert: !ways.has(type) }))
  return [all.slice(0, firstPage), all.slice(firstPage)].filter((page) => page.length)
}
