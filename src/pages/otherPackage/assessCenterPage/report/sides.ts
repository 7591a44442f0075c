import type { AssessDimensionResult } from '@/common/api/AssessAnalysis'
import { aboveZero, listOf } from '@/common/utils/loose'

type Result = Pick<AssessDimensionResult, 'direction_info' | 'direction' | 'rate' | 'other_rate'>

/** A dimension's two directions from the left, each with its figure. Who gave no answers leans to neither. */
export function sidesOf({ direction_info, direction, rate, other_rate }: Result) {
  const directions = listOf(direction_info)
  const leaning = directions[0]?.mark === direction?.mark ? 0 : 1
  return directions.map((side, place) => ({
    ...side,
    isLeaning: place === leaning && aboveZero(rate),
    figure: place === leaning ? rate : other_rate,
  }))
}
