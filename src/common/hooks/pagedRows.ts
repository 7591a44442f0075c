import type { Loose } from '@/common/api/records'

/** The rows of one answer. `isLast` is undefined if the answer doesn't say whether more pages follow. */
export interface LoadedPage<Row> {
  rows: Row[]
  isLast?: boolean
}

/** What the app knows about a list from the answers so far. */
export interface Listed<Row> {
  rows: Row[]
  /** The number of the last page that has rows. It is 1 for an empty list. */
  page: number
  /** The last page to load again when the user comes back. It is the page after `page` if that one was empty. */
  lastAsked: number
  /** More rows are still to come. */
  awaitsRows: boolean
}

/** The size of a page. A page with fewer rows is the last one. */
export const fullPage = 10

/**
 * Leaves out the rows that the list has already. A later page repeats rows if others have added some at the top, or if the server has
 * changed the order. Only an `id` tells that a row is the same: two coupons of one kind look alike, but the user has both.
 */
function withoutListed<Row>(next: Row[], rows: Row[]) {
  const idOf = (row: Row) => (row as { id?: Loose } | null)?.id
  const listed = new Set(rows.map(idOf).filter(Boolean).map(String))
  return next.filter((row) => !listed.has(String(idOf(row))))
}

/** Adds the `pages` to the `earlier` rows. The first of these pages has the number `first`. */
export function addPages<Row>(earlier: Row[], first: number, pages: LoadedPage<Row>[]): Listed<Row> {
  let rows = earlier
  let page = first - 1
  let awaitsRows = false
  for (const { rows: next, isLast } of pages) {
    const added = withoutListed(next, rows)
    rows = [...rows, ...added]
    // Some servers repeat the last page instead of sending an empty one. Only a page number tells that more rows follow it.
    const hasRows = isLast === undefined ? added.length > 0 : next.length > 0
    // Don't count empty pages. Otherwise each swipe at the end of an endless list would add a request to every return.
    if (hasRows) page++
    awaitsRows = isLast === undefined ? hasRows && next.length >= fullPage : !isLast
  }
  page = Math.max(1, page)
  return { rows, page, lastAsked: Math.min(first - 1 + pages.length, page + 1), awaitsRows }
}
