import { computed, ref, shallowRef, watch } from 'vue'
import type { Loose } from '@/common/api/records'
import {
  apiVipLevelCreateOrder,
  apiVipLevelCreateSavingCardOrder,
  apiVipLevelDetail,
  apiVipLevelList,
} from '@/common/api/vipLevel'
import { useRequest } from '@/common/hooks/useRequest'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { useAgreement } from '@/common/payment/useAgreement'
import { usePayment } from '@/common/payment/usePayment'
import { aboveZero, isOne, listOf, sameId } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { onPageShow, usePage } from '@/platform/pages'
import { swallowSecondTap } from '@/platform/secondTap'
import { selectionAfter, type OfferKind, type Selection } from './selection'

/**
 * What the page is opened for: a level if `type` is 1, otherwise a savings card. `valid_date` can name one of the level's plans.
 */
export interface Opening {
  level_id?: Loose
  type?: Loose
  valid_date?: Loose
}

/** The state of the member centre. What it shows and sells depends on the selected level or savings card. */
export function useMemberCentre({ level_id, type, valid_date }: Opening, loaded: () => void) {
  const asked: Selection | undefined = aboveZero(level_id)
    ? { kind: isOne(type) ? 'levels' : 'cards', id: level_id }
    : undefined
  let bought: Selection | undefined
  /** The user has bought the selection since the last load. It no longer counts as their choice then. */
  let isBought = false

  const { scrollToTop } = usePage()
  const selection = shallowRef<Selection>({ kind: 'levels' })
  const showsPlans = ref(false)
  const loadedAt = ref(0)

  const offers = useRequest(apiVipLevelList, {
    showsChanges: true,
    isEmpty: ({ list, cards }) => !listOf(list).length && !listOf(cards).length,
    successCallBack(answer) {
      if (!answer) return
      loadedAt.value = Date.now()
      const next = selectionAfter(answer, { chosen: isBought ? undefined : selection.value, asked, bought })
      const stays = next.kind === kind.value && sameId(next.id, selection.value.id)
      // The open plans belong to the old selection. After a purchase, the same taps would buy once more.
      if (!stays || isBought) showsPlans.value = false
      // After a purchase, the old details would offer the level once more.
      if (stays && !isBought && detail.data.value) void detail.refresh()
      else detail.clear()
      selection.value = next
      isBought = false
      loaded()
    },
  })
  // Load the details without the loading mask. Until they arrive, the page shows the level as the list describes it.
  const detail = useRequest((sent: { id: Loose }) => apiVipLevelDetail(sent, { mask: false }), {
    auto: false,
    tellsFailure: true,
  })

  // The price may change while the app is in the background.
  onPageShow((reason) => reason === 'foreground' && offers.refresh())

  const rows = computed(() => ({
    levels: listOf(offers.data.value?.list),
    cards: listOf(offers.data.value?.cards),
  }))
  const kind = computed(() => selection.value.kind)
  const isShown = ({ id }: { id: Loose }) => sameId(id, selection.value.id)
  const position = computed(() => Math.max(0, rows.value[kind.value].findIndex(isShown)))

  const level = computed(() => {
    const listed = kind.value === 'levels' ? rows.value.levels.find(isShown) : undefined
    return listed && sameId(detail.data.value?.id, listed.id) ? detail.data.value : listed
  })
  const card = computed(() => (kind.value === 'cards' ? rows.value.cards.find(isShown) : undefined))

  // If the level's last day changes, the user has bought it on another page. Close its plans and the payment sheet, or the next tap would
  // buy it again.
  watch(
    () => rows.value.levels.find(isShown)?.user_info?.end_time,
    () => (showsPlans.value = payment.sheet.visible = false),
    { flush: 'sync' },
  )

  const term = ref(valid_date)
  const plan = computed(() => {
    const plans = listOf(level.value?.pay_rules)
    return plans.find((each) => sameId(each.valid_date, term.value)) ?? plans[0]
  })

  /** The current price of the level or the card. A user who has the card pays its renewal price. */
  const price = computed(() => {
    if (!card.value) return plan.value?.price
    return Number(card.value.open) ? card.value.renewal_price : card.value.price
  })

  function select(place: number) {
    const row = rows.value[kind.value][place]
    if (!row || isShown(row)) return
    selection.value = { kind: kind.value, id: row.id }
    showsPlans.value = false
    if (kind.value === 'levels') void detail.run({ id: row.id })
  }

  function showKind(to: OfferKind) {
    if (to === kind.value) return
    selection.value = { kind: to, id: rows.value[to][0]?.id }
    showsPlans.value = false
    scrollToTop()
  }

  const agreement = useAgreement('member_agreement', '请阅读并勾选会员开通协议')

  function finish() {
    bought = selection.value
    isBought = true
    return offers.reloadOrClear()
  }

  const payment = usePayment({
    kind: 'membership',
    subject: () => (card.value ? { savingsCard: card.value.id } : { level: level.value!.id }),
    concerns: () => true,
    create: (pay_type) =>
      card.value
        ? apiVipLevelCreateSavingCardOrder({ card_id: card.value.id, pay_type, isgzh: 0 })
        : apiVipLevelCreateOrder({ vip_id: level.value!.id, valid_date: plan.value!.valid_date, pay_type }),
    reload: offers.reloadOrClear,
    // The user may have paid. With the plans open, the same tap would buy once more.
    unconfirmed() {
      showsPlans.value = false
      return offers.reloadOrClear()
    },
    // This is intended: if nothing was left to pay by phone, the user gets no message.
    paidAtOnce: finish,
    paid() {
      void showModal({ content: '开通成功' })
      return finish()
    },
    failed() {
      void showModal({ content: paymentFailedMessage })
      return offers.reloadOrClear()
    },
  })

  // The payment sheet covers the price. Close it if the price changes, so that the user sees the new one before they pay.
  watch(
    () => Number(price.value),
    () => (payment.sheet.visible = false),
  )

  /** Opens the payment. Before that, the user chooses a plan if it is a level, and accepts the agreement. */
  async function buy() {
    if (kind.value === 'levels' && !showsPlans.value) {
      // Ignore a second tap: when the plans open, they move another button below the finger.
      swallowSecondTap()
      showsPlans.value = true
      return
    }
    if (!card.value && !plan.value) return
    await agreement.confirm()
    await payment.open()
  }

  return {
    offers,
    loadedAt,
    rows,
    kind,
    position,
    level,
    card,
    plan,
    price,
    term,
    showsPlans,
    select,
    showKind,
    agreement,
    payment,
    buy,
  }
}
