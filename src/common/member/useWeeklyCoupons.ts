import { computed, onScopeDispose, reactive, watch, type Ref } from 'vue'
import {
  apiVipLevelChangeWeek,
  apiVipLevelReciveSavingCoupon,
  type SavingsCard,
  type WeeklyCoupon,
} from '@/common/api/vipLevel'
import { useNewest } from '@/common/hooks/useNewest'
import { isValue, listOf } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showToast } from '@/platform/dialogs'
import { unseen } from '@/platform/errors'

interface Week {
  /** Counted from 0. */
  week: number
  coupons: WeeklyCoupon[]
  /** When the coupons were loaded. Their remaining seconds count from this time. */
  since: number
  /** The user has claimed a coupon since then. Only the server knows how long it is valid. */
  isOutdated?: boolean
}

/** How long the user can read "领取成功" before the coupons load again, in milliseconds. */
const readingTime = 2000

/** The week that was last shown for each card. It is forgotten together with the card's record. */
const lists = reactive(new WeakMap<SavingsCard, Week>())

/**
 * The coupons of a savings card, week by week. The server identifies a coupon by its position in its week. So each list is kept
 * together with its card and week, and the user can't claim anything from it while another week is chosen.
 */
export function useWeeklyCoupons(card: () => SavingsCard, loadedAt: () => number, chosen: Ref<number>) {
  const week = computed(() => (chosen.value < Number(card().total_week) ? chosen.value : 0))
  const shown = computed(
    (): Week => lists.get(card()) ?? { week: 0, coupons: listOf(card().coupons), since: loadedAt() },
  )
  const isShown = computed(() => shown.value.week === week.value)
  const canClaim = computed(() => isShown.value && isValue(card().now_week, week.value + 1))

  const newest = useNewest()
  /** Drops the answer of a load that hasn't finished. */
  const dropAnswer = newest
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  async function load() {
    const isNewest = newest()
    const [asked, savingsCard] = [week.value, card()]
    try {
      const coupons = listOf(await apiVipLevelChangeWeek({ card_id: savingsCard.id, week_num: asked + 1 }))
      if (isNewest()) lists.set(savingsCard, { week: asked, coupons, since: Date.now() })
    } catch (failure) {
      if (!isNewest()) return
      chosen.value = shown.value.week
      throw failure
    }
  }

  watch(
    [card, week],
    () => {
      dropAnswer()
      if (!isShown.value) return load()
      if (shown.value.isOutdated) void unseen(load())
    },
    { immediate: true },
  )

  const claim = oneAtATime(async (key: number) => {
    const [savingsCard, list] = [card(), shown.value]
    await apiVipLevelReciveSavingCoupon({ card_id: savingsCard.id, week_num: list.week + 1, key })
    list.coupons[key]!.is_revice = 1
    if ((lists.get(savingsCard) ?? list) === list) lists.set(savingsCard, { ...list, isOutdated: true })
    showToast('领取成功', { icon: 'success' })
    // Drop a reload that began before the claim: it would show the coupon as unclaimed.
    if (isShown.value) dropAnswer()
    clearTimeout(timer)
    timer = setTimeout(() => isShown.value && unseen(load()), readingTime)
  })

  return { week, shown, isShown, canClaim, claim }
}
