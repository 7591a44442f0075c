import { shipping } from '../rules/pricing.ts'

/** Questions and answers for buyers. The first list is for goods, classes and all orders, the second for other products. */
export const notices: [question: string, answer: string][][] = [
  [
    [
      '付款后多久能用上？',
      '课程、班级和题库立即开通，在“我的”页面就能学习。图书等实物在48小时内从昆明发出，预售商品按页面注明的日期发货。',
    ],
    [
      '运费怎么算？',
      `课程、班级和题库没有运费。标有“包邮”的实物免运费，其他实物每单${shipping.fee}元，满${shipping.freeFrom}元包邮。`,
    ],
    [
      '不满意可以退吗？',
      '标有“七天无理由退货”的实物，不影响再次销售的，可在订单详情中申请售后。课程、班级和题库开通后不支持退款，建议先试学再购买。',
    ],
  ],
  [
    ['购买后在哪里学习？', '付款后立即开通，在“我的”页面的学习服务中即可找到。'],
    ['可以学多久？', '有效期从开通当天算起，期内不限次数；再次购买，有效期顺延。'],
    ['考试大纲变了怎么办？', '有效期内的内容随新大纲免费更新。'],
    ['可以退款吗？', '课程、班级、题库等虚拟商品开通后不支持退款，建议先试学再购买。'],
  ],
]
