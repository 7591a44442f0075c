import type { Invitation } from '../state/coupons.ts'

export const invitations: Invitation[] = [
  {
    id: 1,
    name: '邀好友备考，红包天天领',
    discount_amount: 30,
    share_rule:
      '1. 好友须为首次注册的新用户。\n2. 每邀请1位好友得1张30元红包，多邀多得。\n3. 红包在“我的优惠券”里，30天内有效。',
  },
]

export const invitationPage = `/pages/otherPackage/CouponSharePage/CouponSharePage?id=${invitations[0].id}`
