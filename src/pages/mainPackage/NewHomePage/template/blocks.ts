import type { Component } from 'vue'

type Code = () => Promise<{ default: Component }>

export interface Block {
  code: Code
  /** Returns the component's props for the item's settings. */
  props(settings: object): object
}

const plain = (code: Code): Block => ({ code, props: (settings) => ({ settings }) })
const list = (code: Code, more?: object): Block => ({ code, props: (goodsList) => ({ goodsList, ...more }) })
const courses = (product_type: string) => list(() => import('./lists/customHomeCourse.vue'), { product_type })

/**
 * The components that draw the items of a page template, by the item's key. An item with another key isn't drawn. The code of a
 * component only loads if a template needs it. The tenant types in the settings, so any of them may be missing.
 */
export const blocks = new Map<string, Block>(
  Object.entries({
    commoditysearch: plain(() => import('./blocks/SearchBlock.vue')),
    follow: plain(() => import('./blocks/FollowBlock.vue')),
    communitypowder: plain(() => import('./blocks/CommunityBlock.vue')),
    communityfriend: plain(() => import('./blocks/CommunityBlock.vue')),
    storeinformation: plain(() => import('./blocks/StoreBlock.vue')),
    pictureads: plain(() => import('./blocks/CarouselBlock.vue')),
    graphicnavigation: plain(() => import('./blocks/IconsBlock.vue')),
    captiontext: plain(() => import('./blocks/CaptionBlock.vue')),
    notice: plain(() => import('./blocks/NoticeBlock.vue')),
    magiccube: plain(() => import('./blocks/CubeBlock.vue')),
    auxiliarysegmentation: plain(() => import('./blocks/DividerBlock.vue')),
    entertheshop: plain(() => import('./blocks/ShopRowBlock.vue')),
    videoss: plain(() => import('./blocks/VideoBlock.vue')),
    couponswitching: plain(() => import('./blocks/CouponBlock.vue')),
    storenotecard: plain(() => import('./blocks/ArticleBlock.vue')),
    listswitching: courses('3'),
    listswitching2: list(() => import('./lists/customHomeEntity.vue')),
    listswitching3: courses('4'),
    listswitching4: courses('5'),
    listswitching5: courses('6'),
    listswitching6: courses('7'),
    listswitching9: list(() => import('./lists/customHomeCoupon.vue')),
    listswitching19: list(() => import('./lists/customHomeCamp.vue')),
    listswitching20: list(() => import('./lists/customHomeExam.vue'), { kind: 'exam' }),
    listswitching21: list(() => import('./lists/customHomeExam.vue'), { kind: 'clock' }),
    listswitchdiscount: list(() => import('./lists/customHomeDiscount.vue'), { kind: 'discount' }),
    listswitchskill: list(() => import('./lists/customHomeDiscount.vue'), { kind: 'seckill' }),
    listswitchexchange: list(() => import('./lists/customHomeExchange.vue')),
    assessswitching: list(() => import('./lists/customHomeAssess.vue')),
  }),
)
