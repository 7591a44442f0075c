import type { AssessDimensionResult } from '@/common/api/AssessAnalysis'
import { aboveZero, listOf } from '@/common/utils/loose'

type Result = Pick<AssessDimensionResult, 'direction_info' | 'direction' | 'rate' | 'other_rate'>

/**
 * The two directions of a dimension, from left to right, with their percentages. Without answers, `isLeaning` is false for both.
 */
export function sidesOf({ direction_info, direction, rate, other_rate }: Result) {
  const directions = listOf(direction_info)
  const leaning = directions[0]?.mark === direction?.mark ? 0 : 1
  return directions.map((side, index) => ({
    ...side,
    isLeaning: index === leaning && aboveZero(rate),
    figure: index === leaning ? rate : other_rate,
  }))
}
