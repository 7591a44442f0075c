/*
 * Maps the code of each membership privilege to the heading and the text or picture that explain
 * it. Codes are looked up as plain strings, so a lookup may give undefined, and an entry such as
 * `coupons` may have nothing but its heading.
 */
import type { MemberLevel } from '@/common/api/vipLevel'
import { settings } from '@/settings'

interface Explanation {
  heading: string
  /** A function can use values of the level. Its text appears when the level has loaded. */
  words?: string | ((level: MemberLevel) => string)
  picture?: string
}

/**
 * No slash is added, so `assetServer` must end with one. The entries below call this while the
 * module loads, so it must stay above them, and the setting must be there by then.
 */
const picture = (name: string) => `${settings.assetServer}frontweb/common/user/${name}.png`

/** The explanation of each kind of privilege. */
export const explanations: Record<string, Explanation | undefined> = {
  discount: { heading: '会员专属折扣', words: ({ discount }) => `#开通会员享受${discount}折优惠` },
  shipping: { heading: '会员专属包邮', words: '#开通会员享受运费包邮' },
  ai: { heading: '解锁AI智能解析', picture: picture('icon_vip_bgc_01') },
  aip: { heading: '解锁AI智能批改', picture: picture('icon_vip_bgc_02') },
  aiexplain: { heading: '会员题库解析', words: '#开通会员享受题库答疑解析' },
  aipushQ: { heading: '题库智能推题', words: '#开通会员享受题库智能推题训练' },
  forget: { heading: '题库抗遗忘', words: '#开通会员享受题库抗遗忘训练' },
  exam: { heading: '题库智能模考', words: '#开通会员享受题库智能模考答题' },
  day: { heading: '题库每日一练', words: '#开通会员享受题库每日一练答题' },
  wrong: { heading: '题库错题巩固', words: '#开通会员享受题库错题巩固练习' },
  guess: { heading: '题库猜你会错', words: '#开通会员享受题库猜你会错练习' },
  lower_up: { heading: '题库薄弱提升', words: '#开通会员享受题库薄弱提升训练' },
  exclusive: { heading: '会员专属商品', words: '#开通会员有效期内免费使用以下商品' },
  integral: { heading: '会员专属积分', words: ({ integral }) => `#开通会员享受${integral}积分赠送` },
  coupons: { heading: '会员专属优惠券' },
  products: { heading: '开通会员享赠品', words: '#开通会员有效期内免费使用以下商品' },
}
