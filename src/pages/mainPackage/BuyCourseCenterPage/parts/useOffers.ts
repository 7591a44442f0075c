import { ref, watch } from 'vue'
import type { Paging } from '@/common/api/records'
import { useCampus } from '@/common/booking/useCampus'
import { onPageSettled } from '@/common/hooks/onPageSettled'
import { usePagedList } from '@/common/hooks/usePagedList'
import { unseen } from '@/platform/errors'
import { offerKinds } from './offerKinds'

interface Asked extends Paging {
  kind: number
  key_word: string
}

/** The offers of the chosen kind. They are renewed at every show, and make way at once for those of another choice. */
export function useOffers() {
  const kind = ref(0)
  const keyword = ref('')

  const campus = useCampus({ changed: change, searched: load, forgetsFirst: true })

  async function ask({ kind, ...sent }: Asked) {
    await campus.load()
    return offerKinds[kind]!.ask(sent, campus.campus.value?.id)
  }

  const list = usePagedList(ask, {
    auto: false,
    keepRows: true,
  })

  /** Loads from the top. What is typed meanwhile counts from the next time on, not for the list's next page. */
  function load() {
    return unseen(list.refresh({ kind: kind.value, key_word: keyword.value }))
  }

  function change() {
    list.list.value = []
    return load()
  }

  function chooseKind(chosen: number) {
    kind.value = chosen
    return change()
  }

  // the user may come back with another campus
  watch(campus.campus, (_, before) => before && (list.list.value = []))
  onPageSettled(200, load)

  return { campus, kind, chooseKind, keyword, search: change, list }
}
