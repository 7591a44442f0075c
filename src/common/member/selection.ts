import type { MemberOffers } from '@/common/api/vipLevel'
import { listOf, sameId } from '@/common/utils/loose'

export type Half = 'levels' | 'cards'

/** The level or the card that is shown. Without an id none is: the page was opened for one that isn't there. */
export interface Selection {
  half: Half
  id?: unknown
}

/**
 * What the page shows after a load: what it was opened for, else what was bought on it last, else the first.
 * On a page opened for a level, a card that was bought stays in sight.
 */
export function selectionAfter({ list, cards }: MemberOffers, asked?: Selection, bought?: Selection): Selection {
  const rows = { levels: listOf(list), cards: listOf(cards) }
  const first = rows.levels.length ? 'levels' : 'cards'
  const isThere = ({ half, id }: Selection) => rows[half].some((row) => sameId(row.id, id))

  const staysOnCard = asked?.half === 'levels' && bought?.half === 'cards'
  const found = [staysOnCard ? undefined : asked, bought].find((wanted) => wanted && isThere(wanted))
  if (found) return found
  if (asked) return { half: rows[asked.half].length ? asked.half : first }
  return { half: first, id: rows[first][0]?.id }
}
