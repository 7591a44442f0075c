import { computed, ref, shallowRef } from 'vue'
import {
  apiScheduleCourseClcPrice,
  apiScheduleCourseSure,
  type BookingPrice,
  type SittingQuery,
} from '@/common/api/ScheduleCourse'
import { useRequest } from '@/common/hooks/useRequest'
import { asNumber, listOf, sameId } from '@/common/utils/loose'
import { ShownError } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'
import { seatCounts } from './bookingRequest'

export type Quote = ReturnType<typeof useQuote>

/**
 * The class that is about to be booked, the seats and the card that are chosen, and what these seats cost. A price always
 * stands with the seats that it was made for: while the chosen ones have none, nothing can be ordered.
 */
export function useQuote(sitting: SittingQuery) {
  const seats = ref(1)
  const cardId = ref(0)
  const priced = shallowRef<{ seats: number; price: BookingPrice }>()

  /** The latest call, after which the price is the server's latest word. */
  let running: Promise<unknown> = Promise.resolve()

  const pricing = useRequest((sent: { number: number }) => apiScheduleCourseClcPrice({ ...sitting, ...sent }), {
    auto: false,
    tellsFailure: true,
    // an answer to an earlier choice never comes here
    completeCallBack(price) {
      if (price) priced.value = { seats: seats.value, price }
      else seats.value = priced.value!.seats
    },
  })
  const askPrice = () => (running = pricing.run({ number: seats.value }))

  let failure: unknown
  const preview = useRequest(() => apiScheduleCourseSure(sitting), {
    auto: false,
    errorCallBack: (error) => (failure = error),
    successCallBack(found) {
      if (!found) return
      // a price that is still on its way was asked for before
      pricing.clear()
      priced.value = { seats: 1, price: found.pay_money }
      if (!seatCounts(found).includes(seats.value)) seats.value = 1
      if (!listOf(found.cards).some(({ id }) => sameId(id, cardId.value))) cardId.value = 0
      if (seats.value > 1) void askPrice()
    },
  })
  const update = () => (running = preview.refresh())
  onPageShow(() => void update())

  async function settle() {
    for (let last; last !== running;) await (last = running)
  }

  /** What the learner sees himself pay, and with what. The server writes the same amount as 20 and as "20.00". */
  function deal() {
    const { seats, price } = priced.value!
    return [cardId.value, seats, price.payAmount, price.cardCount, price.cardPrice].map(asNumber).join()
  }

  /** Ends an order, unless the server's latest word is what he has seen when he agreed to it. */
  async function confirm(seen: string) {
    await settle()
    if (preview.error.value) {
      void update()
      await settle()
    }
    if (preview.error.value) throw failure
    if (deal() !== seen) throw new ShownError('请确认订单金额后重新提交')
  }

  return {
    preview,
    seats,
    chooseSeats(number: number) {
      if (number === seats.value) return
      seats.value = number
      void askPrice()
    },
    cardId,
    /** Nothing for who pays with money. */
    card: computed(() => listOf(preview.data.value?.cards).find(({ id }) => sameId(id, cardId.value))),
    priced,
    isPriced: computed(() => priced.value?.seats === seats.value),
    deal,
    confirm,
  }
}
