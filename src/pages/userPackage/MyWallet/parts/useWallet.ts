import { computed, ref } from 'vue'
import type { Loose } from '@/common/api/records'
import { apiWalletCreateOrder, apiWalletIndex, apiWalletMyWallet } from '@/common/api/wallet'
import { useRequest } from '@/common/hooks/useRequest'
import { paymentFailedMessage } from '@/common/payment/runPhonePayment'
import { usePayment } from '@/common/payment/usePayment'
import { globalStore } from '@/common/store/global_store'
import { userStore } from '@/common/store/user_store'
import { isAmount } from '../../components/isAmount'
import { listOf, sameId, unlessEmpty } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { ShownError, unseen } from '@/platform/errors'
import { storage } from '@/platform/storage'
import { useStoreTopUp } from './useStoreTopUp'

/** The user's wallet, and the chosen top-up: a package, or an amount that the user types. */
export function useWallet() {
  const global = globalStore()

  const chosenId = ref<Loose>()
  const isOwn = ref(false)
  const ownAmount = ref('')

  const wallet = useRequest(apiWalletIndex, {
    successCallBack(record) {
      known = record
      void balanceRequest.run()
      if (global.isIos) void store.open(listOf(record?.product_ids))
    },
  })
  const offers = computed(() => listOf(wallet.data.value?.list))
  /** This is intended: at first, the first package is chosen, even if another one is recommended. */
  const place = computed(() =>
    Math.max(
      0,
      offers.value.findIndex(({ id }) => sameId(id, chosenId.value)),
    ),
  )
  const offer = computed(() => offers.value[place.value])

  function choose(position: number) {
    chosenId.value = offers.value[position]?.id
    isOwn.value = false
  }

  /** The wallet's answer, until `balanceRequest` has taken the balance from it. */
  let known: { user_money: Loose } | undefined
  async function askBalance() {
    const answer = known ?? (await apiWalletMyWallet({}, { mask: false }))
    known = undefined
    return answer
  }

  // The balance loads on its own after a restore, or when the user has spent money on another page. On an iPhone, a load of the whole
  // wallet would start another restore.
  const balanceRequest = useRequest(askBalance, {
    auto: false,
    showsChanges: true,
    tellsFailure: true,
  })
  /** Undefined while it may be out of date. A user who sees the old balance might pay again. */
  const balance = computed(() => {
    if (balanceRequest.loading.value || balanceRequest.error.value) return undefined
    return balanceRequest.data.value?.user_money
  })

  function reload() {
    balanceRequest.clear()
    return wallet.reloadOrClear()
  }

  // The user may also have got points for the top-up.
  const reloadUser = () => unseen(userStore().getUserInfo())
  const store = useStoreTopUp({
    ended: () => Promise.all([reload(), reloadUser()]),
    restored: () => Promise.all([balanceRequest.run(), reloadUser()]),
  })

  // What the user had chosen when they opened the payment.
  let chosen: { price: Loose } & ({ isIos: false } | { is_ios: false })
  const payment = usePayment({
    kind: 'topUp',
    subject: () => ({}),
    async create(pay_type) {
      const order = unlessEmpty(
        await apiWalletCreateOrder({ ...chosen, share_id: storage.get('share_id') ?? 0, pay_type, isgzh: 0 }),
      )
      // With any other status, there is nothing to pay.
      return order && { ...order, pay_status: order.pay_status === 'paying' ? 'paying' : 'done' }
    },
    reload,
    // This is intended: if there is nothing to pay, the user gets no message, and the wallet doesn't load again.
    paidAtOnce() {},
    paid() {
      void showModal({ content: '储值成功' })
      return reload()
    },
    failed() {
      void showModal({ content: paymentFailedMessage })
      return reload()
    },
  })

  function topUp() {
    // This is intended: an amount of 0 is sent, too.
    if (isOwn.value ? !isAmount(ownAmount.value) : !offer.value) throw new ShownError('请填写储值金额')
    if (global.isIos) return store.buy(offer.value!)
    chosen = isOwn.value ? { price: ownAmount.value, isIos: false } : { price: offer.value!.price, is_ios: false }
    return payment.open()
  }

  return { wallet, balance, balanceRequest, offers, place, offer, choose, isOwn, ownAmount, payment, topUp }
}
