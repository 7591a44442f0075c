import type { MenuEntry } from '@/common/api/pageTemplate'
import { storeLists } from '../parts/storeLists'

const firstPage = 10

// A map, because an object would also find a kind named "constructor".
const lists = new Map(Object.entries(storeLists))

/** Puts ten entries on the first page, and all others on the second. An entry of an unknown kind can't be tapped. */
export function menuPages(entries: MenuEntry[]) {
  const all = entries.map(({ type, icon, name }) => ({ icon, name, open: lists.get(type), isInert: !lists.has(type) }))
  return [all.slice(0, firstPage), all.slice(firstPage)].filter((page) => page.length)
}
