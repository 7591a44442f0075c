import { onScopeDispose, ref } from 'vue'

/** As many pictures or cards as fill about one and a half screens. */
const batch = 30

/**
 * Returns how many of a page's blocks to draw now. The number grows by one batch after each frame, because drawing six hundred
 * cards in one frame would keep a slow phone blank for seconds. `weights` has the number of pictures or cards of each block.
 */
export function useInBatches(weights: number[]) {
  const count = ref(0)
  let isGone = false
  onScopeDispose(() => (isGone = true))

  function drawBatch() {
    for (let weight = 0; weight < batch && count.value < weights.length;) weight += weights[count.value++]!
    // The timer lets the browser paint the frame first.
    if (count.value < weights.length && !isGone) requestAnimationFrame(() => setTimeout(drawBatch))
  }

  drawBatch()
  return count
}
