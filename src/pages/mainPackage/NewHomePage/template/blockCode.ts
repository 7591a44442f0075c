import { shallowReactive, type Component } from 'vue'
import type { TemplateItem } from '@/common/api/pageTemplate'
import { blocks } from './blocks'

/** The components that have loaded, by their keys. */
export const blockCode = shallowReactive(new Map<string, Component>())

/** Whether the app knows this block, but its code hasn't loaded. */
export const isMissing = (key: string) => blocks.has(key) && !blockCode.has(key)

async function fetchBlock(key: string) {
  const { default: component } = await blocks.get(key)!.code()
  blockCode.set(key, component)
}

/** Loads the code of a template's blocks. If some of it fails, this also fails, but only after the rest has loaded. */
export async function fetchBlocks(items: TemplateItem[]) {
  const keys = [...new Set(items.map(({ component }) => component))].filter(isMissing)
  await Promise.all(keys.map((key) => fetchBlock(key).catch(console.error)))
  const missing = keys.filter(isMissing)
  if (missing.length) throw new Error(`The code of these blocks failed to load: ${missing}`)
}
