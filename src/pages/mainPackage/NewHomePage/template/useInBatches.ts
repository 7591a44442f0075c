import { onScopeDispose, ref } from 'vue'

/** About a screen and a half of pictures or cards. */
const batch = 30

/**
 * How many of a page's blocks to draw by now, given what each weighs: a batch at once and one more after each frame.
 * Six hundred cards drawn in one go would keep a slow phone blank for seconds.
 */
export function useInBatches(weights: number[]) {
  const count = ref(0)
  let isGone = false
  onScopeDispose(() => (isGone = true))

  function drawBatch() {
    for (let weight = 0; weight < batch && count.value < weights.length;) weight += weights[count.value++]!
    // the timer lets the frame be painted first
    if (count.value < weights.length && !isGone) requestAnimationFrame(() => setTimeout(drawBatch))
  }

  drawBatch()
  return count
}
