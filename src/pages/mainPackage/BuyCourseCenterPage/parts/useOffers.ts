import { ref, watch } from 'vue'
import type { Paging } from '@/common/api/records'
import { useCampus } from '@/common/booking/useCampus'
import { onPageSettled } from '@/common/hooks/onPageSettled'
import { usePagedList } from '@/common/hooks/usePagedList'
import { offerKinds } from './offerKinds'

interface Query extends Paging {
  kind: number
  key_word: string
}

/**
 * Loads the offers of the chosen kind each time the page is shown. When the user changes the choice, the old offers disappear.
 */
export function useOffers() {
  const kind = ref(0)
  const keyword = ref('')

  const campus = useCampus({ changed: change, searched: () => list.retry(), forgetsFirst: true })

  const list = usePagedList(({ kind, ...sent }: Query) => offerKinds[kind]!.load(sent, campus.campus.value?.id), {
    auto: false,
    prepare: campus.load,
    keepRows: true,
    fields: () => ({ kind: kind.value, key_word: keyword.value }),
  })

  function change() {
    list.list.value = []
    return list.retry()
  }

  function chooseKind(chosen: number) {
    kind.value = chosen
    return change()
  }

  // The user may have chosen another campus on another page.
  watch(campus.campus, (_, before) => before && (list.list.value = []))
  onPageSettled(200, list.retry)

  return { campus, kind, chooseKind, keyword, search: change, list }
}
