import { computed, ref, shallowRef } from 'vue'
import {
  apiScheduleCourseClcPrice,
  apiScheduleCourseSure,
  type BookingPrice,
  type BookingTarget,
} from '@/common/api/ScheduleCourse'
import { useRequest } from '@/common/hooks/useRequest'
import { amountKey, listOf, sameId } from '@/common/utils/loose'
import { ShownError, SilentStop } from '@/platform/errors'
import { TransportError } from '@/platform/http'
import { onPageShow } from '@/platform/pages'
import { isPack } from '../../components/classes/classFacts'
import { seatCounts } from './bookingRequest'

export type Quote = ReturnType<typeof useQuote>

/**
 * Loads the class that the learner is about to book, and the price of the chosen seats. `priced` holds a price together with its
 * number of seats. Until the price for the chosen number has loaded, the learner can't order.
 */
export function useQuote(target: BookingTarget) {
  const seats = ref(1)
  const cardId = ref(0)
  const priced = shallowRef<{ seats: number; price: BookingPrice }>()

  /** The latest request. When it has ended, the price is up to date. */
  let running: Promise<unknown> = Promise.resolve()

  const pricing = useRequest((sent: { number: number }) => apiScheduleCourseClcPrice({ ...target, ...sent }), {
    auto: false,
    tellsFailure: true,
    // This isn't called for the answer to an earlier choice.
    completeCallBack(price) {
      if (price) priced.value = { seats: seats.value, price }
      else seats.value = priced.value!.seats
    },
  })
  const askPrice = () => (running = pricing.run({ number: seats.value }))

  /**
   * What the learner reads if they order and the preview has failed. `errorCallBack` isn't called for a reload that they didn't ask for, so
   * the message about the network is the default.
   */
  let failure: unknown = new TransportError()
  const preview = useRequest(() => apiScheduleCourseSure(target), {
    auto: false,
    errorCallBack: (error) => (failure = error),
    successCallBack(found) {
      if (!found) return
      // A poster's link names no day. If this class begins while the learner pays, the server would book the next one instead.
      if (!isPack(found)) target.date ||= found.class_time_date
      // Ignore a price that is still loading: it was requested before this preview.
      pricing.clear()
      if (!seatCounts(found).includes(seats.value)) seats.value = 1
      if (!listOf(found.cards).some(({ id }) => sameId(id, cardId.value))) cardId.value = 0
      if (seats.value > 1) void askPrice()
      else priced.value = { seats: 1, price: found.pay_money }
    },
  })
  const update = () => (running = preview.refresh())
  onPageShow(() => void update())

  async function waitForRequests() {
    for (let last; last !== running;) await (last = running)
  }

  /** The card and the price as one text, to compare two prices. */
  function termsText() {
    const { seats, price } = priced.value!
    return [cardId.value, seats, price.payAmount, price.cardCount, price.cardPrice].map(amountKey).join()
  }

  /** Rejects if the current price isn't the one that the learner saw when they ordered. */
  async function confirm(seen: string) {
    // It may have changed since the page was shown.
    void update()
    await waitForRequests()
    if (preview.error.value) throw failure
    // The learner has already been told why the price failed.
    if (pricing.error.value) throw new SilentStop()
    if (termsText() !== seen) throw new ShownError('请确认订单金额后重新提交')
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
    /** Undefined if the learner pays with money. */
    card: computed(() => listOf(preview.data.value?.cards).find(({ id }) => sameId(id, cardId.value))),
    priced,
    isPriced: computed(() => priced.value?.seats === seats.value),
    termsText,
    confirm,
  }
}
