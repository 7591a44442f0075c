import { shallowReactive, type Component } from 'vue'
import type { TemplateItem } from '@/common/api/pageTemplate'
import { blocks } from './blocks'

/** How many milliseconds the other blocks wait for a block whose code is slow. If it comes later, it pushes them down. */
const maxWait = 10_000

/** The components that have loaded, by their keys. */
export const blockCode = shallowReactive(new Map<string, Component>())

/** Loads the code of all blocks of a template together, so that they also appear together. A block that fails is left out. */
export function fetchBlocks(items: TemplateItem[]) {
  const fetches = [...new Set(items.map(({ component }) => component))].map(async (key) => {
    const code = await blocks.get(key)?.code().catch(console.error)
    if (code) blockCode.set(key, code.default)
  })
  return Promise.race([Promise.all(fetches), new Promise((resolve) => setTimeout(resolve, maxWait))])
}
