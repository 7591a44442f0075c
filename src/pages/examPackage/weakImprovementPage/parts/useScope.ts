import type { CallOptions } from '@/common/api/endpoint'
import type { ScopeBank } from '@/common/api/questionBank'
import type { Loose } from '@/common/api/records'
import { practiceSettings } from '@/common/practice/practiceSettings'
import { isOne, sameId, unlessEmpty } from '@/common/utils/loose'
import { ShownError } from '@/platform/errors'
import { useRows, type Rows } from './useRows'

/** A bank or a chapter. A chapter has no access code in `power`. */
type Offered = Omit<ScopeBank, 'power'> & Partial<ScopeBank>

export type ScopeRow = Offered & { isOpen: boolean; isChosen: boolean }

export type Scope = ReturnType<typeof useScope>

/** The user can change the settings above the list while it loads. */
const unmasked = { mask: false }

/**
 * The banks or chapters that a training takes its questions from. At first those of the last start are chosen, or all if there
 * was none. A reload keeps the user's choice. `lastChosen` and `chosenIds` join the ids with commas.
 */
export function useScope(
  loadOffered: (options: CallOptions) => Promise<Offered[]>,
  lastChosen: (options: CallOptions) => Loose | undefined | Promise<Loose>,
) {
  const list: Rows<ScopeRow> = useRows(async () => {
    await practiceSettings().whenLoaded()
    const offered = unlessEmpty(await loadOffered(unmasked))
    if (!offered) return []
    const last = unlessEmpty(await lastChosen(unmasked))
      ?.toString()
      .split(',')
    return offered.map((row): ScopeRow => {
      const before = list.data.value?.find(({ id, isOpen }) => isOpen && sameId(id, row.id))
      const isChosen = before?.isChosen ?? last?.includes(String(row.id)) ?? true
      return { ...row, isOpen: isOne(row.power ?? 1), isChosen }
    })
  })

  /** Empty if there is nothing to choose from. If the user has chosen nothing, this throws an error that tells them so. */
  async function chosenIds() {
    const rows = await list.whenLoaded()
    const chosen = rows.filter(({ isOpen, isChosen }) => isOpen && isChosen)
    if (rows.length && !chosen.length) throw new ShownError('请选择出题范围')
    return chosen.map(({ id }) => id).join()
  }

  return { ...list, chosenIds }
}
