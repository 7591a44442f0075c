/*
 * Fetches one statistic as a trend and reshapes the answer into the options that `drawChart`
 * takes. Nothing loads by itself: the caller starts with `load`, and `choose` switches the period
 * and loads again.
 */
import { ref, type Ref } from 'vue'
import { apiQuestionStatisticDetailStatistic, type TrendSeries, type TrendType } from '@/common/api/QuestionStatistic'
import { useRequest } from '@/common/hooks/useRequest'
import { asNumber } from '@/common/utils/loose'
import type { ChartOptions } from './drawChart'

/**
 * `period` holds a position in this array, so reordering it changes which period loads first.
 */
export const periods = [
  { name: '最近7天', time_type: 'week' as const },
  { name: '最近7周', time_type: 'sevenweek' as const },
]

const optionsOf = ({ date, data }: TrendSeries): ChartOptions => ({
  color: '#21C497',
  grid: { left: 20, right: 20, bottom: 20, top: 40 },
  xAxis: { data: date ?? [] },
  series: [{ data: (data ?? []).map(asNumber) }],
})

export type Trend = ReturnType<typeof useTrend>

/** Loads the data of one chart, for the bank and for a period. Each chart has its own period. */
export function useTrend(bank: Ref<number>, type: TrendType) {
  const period = ref(0)
  const options = useRequest(apiQuestionStatisticDetailStatistic, {
    auto: false,
    transform: optionsOf,
    // Judged after `transform`, so a missing `date` counts as empty too.
    isEmpty: ({ xAxis }) => !xAxis.data.length,
    tellsFailure: true,
  })

  // Reads `bank` at each call. Nothing here watches it, so a new bank needs another `load`.
  const load = () => options.run({ type, product_id: bank.value, time_type: periods[period.value]!.time_type })

  function choose(position: number) {
    period.value = position
    return load()
  }

  return { period, options, load, choose }
}
