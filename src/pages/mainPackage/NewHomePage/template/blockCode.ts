import { ref, shallowReactive, type Component } from 'vue'
import type { TemplateItem } from '@/common/api/pageTemplate'
import type { Loadable } from '@/common/hooks/loadable'
import { reloadIfOnline } from '@/platform/runtime'
import { blocks } from './blocks'

/** How many milliseconds the other blocks wait for a block whose code is slow. If it comes later, it pushes them down. */
const maxWait = 10_000

/** The components that have loaded, by their keys. */
export const blockCode = shallowReactive(new Map<string, Component>())

/** The keys of the blocks whose code has failed to load. */
export const lostBlocks = shallowReactive(new Set<string>())

async function fetchBlock(key: string) {
  try {
    const code = await blocks.get(key)?.code()
    if (code) blockCode.set(key, code.default)
    lostBlocks.delete(key)
  } catch (error) {
    console.error(error)
    lostBlocks.add(key)
  }
}

/** Loads the code of all blocks of a template together, so that they also appear together. */
export function fetchBlocks(items: TemplateItem[]) {
  const fetches = [...new Set(items.map(({ component }) => component))].map(fetchBlock)
  return Promise.race([Promise.all(fetches), new Promise((resolve) => setTimeout(resolve, maxWait))])
}

const lostState = ref<'failed' | 'loading'>('failed')

/** The code of the lost blocks. `TemplateBlocks` draws it in place of the first one, so that the user can try again. */
export const lostCode: Loadable = {
  state: lostState,
  async retry() {
    lostState.value = 'loading'
    await Promise.all([...lostBlocks].map(fetchBlock))
    const isReloading = lostBlocks.size > 0 && (await reloadIfOnline())
    if (!isReloading) lostState.value = 'failed'
  },
}
