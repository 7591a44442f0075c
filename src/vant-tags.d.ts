import type * as Vant from 'vant'

/** All components of Vant by their tags (VanButton, VanCell, …), so that a misspelt tag is a compile error. */
type VantTags = { [Name in keyof typeof Vant as `Van${Name}`]: (typeof Vant)[Name] }

declare module 'vue' {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  export interface GlobalComponents extends VantTags {}
}
