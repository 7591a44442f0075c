import type { Component } from 'vue'

type Code = () => Promise<{ default: Component }>

export interface Block {
  code: Code
  /** What the component is given, from the item's settings. */
  props(settings: object): object
}

const plain = (code: Code): Block => ({ code, props: (settings) => ({ settings }) })

/** What draws an item of a template, by its key. Any other key draws nothing. */
export const blocks = new Map<string, Block>(
  Object.entries({
    commoditysearch: plain(() => import('./blocks/SearchBlock.vue')),
    couponswitching: plain(() => import('./blocks/CouponBlock.vue')),
    storenotecard: plain(() => import('./blocks/ArticleBlock.vue')),
  }),
)
