import type { ScopeBank } from '@/common/api/questionBank'
import type { Loose } from '@/common/api/records'
import { practiceSettings } from '@/common/practice/practiceSettings'
import { isOne, unlessEmpty } from '@/common/utils/loose'
import { ShownError } from '@/platform/errors'
import { useRows } from './useRows'

/** A bank, or a chapter, which has no access code. */
type Offered = Omit<ScopeBank, 'power'> & Partial<ScopeBank>

export type ScopeRow = Offered & { isOpen: boolean; isChosen: boolean }

export type Scope = ReturnType<typeof useScope>

/**
 * What a training may draw from. Those of the last start are chosen, and all when there was none.
 * Ids come and go joined by commas.
 */
export function useScope(loadOffered: () => Promise<Offered[]>, lastChosen: () => Loose | undefined | Promise<Loose>) {
  const list = useRows(async () => {
    await practiceSettings().whenLoaded()
    const offered = unlessEmpty(await loadOffered())
    if (!offered) return []
    const last = unlessEmpty(await lastChosen())
      ?.toString()
      .split(',')
    return offered.map((row): ScopeRow => ({
      ...row,
      isOpen: isOne(row.power ?? 1),
      isChosen: last?.includes(String(row.id)) ?? true,
    }))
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
