import { shallowReactive, type Component } from 'vue'
import type { TemplateItem } from '@/common/api/pageTemplate'
import { blocks } from './blocks'

/** In milliseconds: how long the other blocks wait for one whose code is slow. It pushes them down when it comes later. */
const patience = 10_000

/** The components that have been fetched, by their keys. */
export const blockCode = shallowReactive(new Map<string, Component>())

/** Fetches the code of a template's blocks side by side, so that they appear together. What fails is left out. */
export function fetchBlocks(items: TemplateItem[]) {
  const fetches = [...new Set(items.map(({ component }) => component))].map(async (key) => {
    const code = await blocks.get(key)?.code().catch(console.error)
    if (code) blockCode.set(key, code.default)
  })
  return Promise.race([Promise.all(fetches), new Promise((resolve) => setTimeout(resolve, patience))])
}
