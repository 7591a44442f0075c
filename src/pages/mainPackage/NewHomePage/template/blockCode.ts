import { shallowReactive, type Component } from 'vue'
import type { TemplateItem } from '@/common/api/pageTemplate'
import { blocks } from './blocks'

/** How many milliseconds the other blocks wait for a block whose code is slow. If it comes later, it pushes them down. */
const maxWait = 10_000

/** The components that have loaded, by their keys. */
export const blockCode = shallowReactive(new Map<string, Component>())

/** The keys of the blocks whose code has failed to load. */
export const lostBlocks = shallowReactive(new Set<string>())

export async function fetchBlock(key: string) {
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
