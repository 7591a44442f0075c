import type { ScopeBank } from '@/common/api/questionBank'
import type { Loose } from '@/common/api/records'
import { practiceSettings } from '@/common/practice/practiceSettings'
import { isOne, sameId, unlessEmpty } from '@/common/utils/loose'
import { ShownError } from '@/platform/errors'
import { loadBehindPage } from '@/platform/masked'
import { useRows, type Rows } from './useRows'

/** A bank, or a chapter, which has no access code. */
type Offered = Omit<ScopeBank, 'power'> & Partial<ScopeBank>

export type ScopeRow = Offered & { isOpen: boolean; isChosen: boolean }

export type Scope = ReturnType<typeof useScope>

/**
 * What a training may draw from. Those of the last start are chosen, and all when there was none. A reload keeps what the
 * user has chosen since. Ids come and go joined by commas.
 */
export function useScope(loadOffered: () => Promise<Offered[]>, lastChosen: () => Loose | undefined | Promise<Loose>) {
  const list: Rows<ScopeRow> = useRows(async () => {
    await practiceSettings().whenLoaded()
    // the settings above the list can be changed meanwhile
    const offered = unlessEmpty(await loadBehindPage(loadOffered))
    if (!offered) return []
    const last = unlessEmpty(await loadBehindPage(lastChosen))
      ?.toString()
      .split(',')
    return offered.map((row): ScopeRow => {
      const before = list.data.value?.find(({ id, isOpen }) => isOpen && sameId(id, row.id))
      const isChosen = before?.isChosen ?? last?.includes(String(row.id)) ?? true
      return { ...row, isOpen: isOne(row.power ?? 1), isChosen }
    })
  })

  /** Empty when there is nothing to choose from. Who has chosen nothing is told so, and gets no further. */
  async function chosenIds() {
    const rows = await list.whenThere()
    const chosen = rows.filter(({ isOpen, isChosen }) => isOpen && isChosen)
    if (rows.length && !chosen.length) throw new ShownError('请选择出题范围')
    return chosen.map(({ id }) => id).join()
  }

  return { ...list, chosenIds }
}
