import type { MemberOffers } from '@/common/api/vipLevel'
import { listOf, sameId } from '@/common/utils/loose'

export type OfferKind = 'levels' | 'cards'

/**
 * The level or the savings card that is shown. Without an `id` none is shown, because the page was opened for one that doesn't
 * exist.
 */
export interface Selection {
  kind: OfferKind
  id?: unknown
}

/**
 * What the page shows after a load: what the user has chosen there (`chosen`), otherwise the level or card for which the page was
 * opened, otherwise the one that the user last bought there, otherwise the first. After a purchase, nothing is `chosen`. So a page
 * that was opened for one level returns to it after the user has bought another, which is intended. But if the page was opened for
 * a level and the user has bought a card, the card stays.
 */
export function selectionAfter(
  { list, cards }: MemberOffers,
  { chosen, asked, bought }: { chosen?: Selection; asked?: Selection; bought?: Selection },
): Selection {
  const rows = { levels: listOf(list), cards: listOf(cards) }
  const first = rows.levels.length ? 'levels' : 'cards'
  const isThere = ({ kind, id }: Selection) => rows[kind].some((row) => sameId(row.id, id))

  const staysOnCard = asked?.kind === 'levels' && bought?.kind === 'cards'
  const found = [chosen, staysOnCard ? undefined : asked, bought].find((wanted) => wanted && isThere(wanted))
  if (found) return found
  if (asked) return { kind: rows[asked.kind].length ? asked.kind : first }
  return { kind: first, id: rows[first][0]?.id }
}
