import type * as Vant from 'vant'

/** Every component of the UI kit under its tag, so that a misspelt one is an error: VanButton, VanCell, … */
type VantTags = { [Name in keyof typeof Vant as `Van${Name}`]: (typeof Vant)[Name] }

declare module 'vue' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  export interface GlobalComponents extends VantTags {}
}
