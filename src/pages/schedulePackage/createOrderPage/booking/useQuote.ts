import { computed, ref, shallowRef } from 'vue'
import {
  apiScheduleCourseClcPrice,
  apiScheduleCourseSure,
  type BookingPrice,
  type SittingQuery,
} from '@/common/api/ScheduleCourse'
import { useRequest } from '@/common/hooks/useRequest'
import { listOf, sameId } from '@/common/utils/loose'
import { reportError, ShownError } from '@/platform/errors'
import { onPageShow } from '@/platform/pages'
import { seatCounts } from './bookingRules'

export type Quote = ReturnType<typeof useQuote>

/**
 * The class that is about to be booked, the seats and the card that are chosen, and what these seats cost. A price always
 * stands with the seats that it was made for: while the chosen ones have none, nothing can be ordered.
 */
export function useQuote(sitting: SittingQuery) {
  const seats = ref(1)
  const cardId = ref(0)
  const priced = shallowRef<{ seats: number; price: BookingPrice }>()

  const pricing = useRequest((sent: { number: number }) => apiScheduleCourseClcPrice({ ...sitting, ...sent }), {
    auto: false,
    errorCallBack: (failure) => failure instanceof ShownError && reportError(failure),
    // an answer to an earlier choice never comes here
    completeCallBack(price) {
      if (price) priced.value = { seats: seats.value, price }
      else seats.value = priced.value!.seats
    },
  })

  const preview = useRequest(() => apiScheduleCourseSure(sitting), {
    auto: false,
    successCallBack(found) {
      if (!found) return
      // a price that is still on its way was asked for before
      pricing.clear()
      priced.value = { seats: 1, price: found.pay_money }
      if (!seatCounts(found).includes(seats.value)) seats.value = 1
      if (!listOf(found.cards).some(({ id }) => sameId(id, cardId.value))) cardId.value = 0
      if (seats.value > 1) void pricing.run({ number: seats.value })
    },
  })

  onPageShow(() => void preview.refresh())

  return {
    preview,
    seats,
    chooseSeats(number: number) {
      if (number === seats.value) return
      seats.value = number
      void pricing.run({ number })
    },
    cardId,
    /** Nothing for who pays with money. */
    card: computed(() => listOf(preview.data.value?.cards).find(({ id }) => sameId(id, cardId.value))),
    priced,
    isPriced: computed(() => priced.value?.seats === seats.value),
  }
}
