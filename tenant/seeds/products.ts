import type { ProductSummary } from '../../src/common/api/records'

/** The kinds of products: name, and the word that their pictures' names begin with. */
const kinds: Record<number, [name: string, picture: string]> = {
  1: ['商品', 'goods'],
  2: ['礼品', 'goods'],
  3: ['课程', 'course'],
  4: ['班级', 'class'],
  5: ['题库', 'bank'],
  6: ['直播课', 'live'],
  7: ['组合', 'bundle'],
  8: ['题集', 'set'],
  9: ['训练营', 'camp'],
  10: ['考试', 'exam'],
  11: ['打卡', 'clock'],
  12: ['测评', 'assess'],
}

export const productKinds = [3, 5, 4, 6, 9, 10, 11, 12, 8, 7, 1].map((state) => ({ name: kinds[state][0], state }))

type Row = [id: number, name: string, price: number, sales: number, more?: Partial<ProductSummary>]

const tile = (sub_title: string, background_color: string, ...tags: string[]) => ({ sub_title, background_color, tags })

/** The hundreds of an id tell the product's kind. */
const rows: Row[] = [
  [101, '导游资格考试教材全套（共四册）', 168, 2365, { original_price: 216, is_free_shipping: 1, stock_num: 320 }],
  [102, '导游资格考试历年真题详解', 45, 1820, { original_price: 58, is_gift: 1, is_seckill: 1, stock_num: 150 }],
  [103, '云南导游词精选二十篇', 39.8, 964, { stock_num: 86, multi_item_discount: [{ number: 2, discount: 9 }] }],
  [104, '导游证卡套与挂绳', 9.9, 3120, { original_price: 15, is_seckill: 1, stock_num: 900 }],
  [105, '可伸缩导游旗杆', 29.9, 418, { is_discount: 1, original_price: 39, stock_num: 64 }],
  [106, '随身扩音器（带耳麦）', 129, 276, { is_presale: 1, stock_num: 0 }],
  [201, '考前加油礼盒', 99, 152, { original_price: 128, is_seckill: 1, stock_num: 40 }],

  [301, '《政策与法律法规》精讲课', 199, 5286, { original_price: 299, is_discount: 1 }],
  [302, '《导游业务》精讲课', 199, 4975, { original_price: 299, is_discount: 1 }],
  [303, '《全国导游基础知识》精讲课', 199, 4630, { original_price: 299 }],
  [304, '《云南导游基础知识》精讲课', 168, 3812, { original_price: 268 }],
  [305, '导游面试：景点讲解技巧', 258, 2104, { original_price: 358, is_seckill: 1 }],
  [306, '导游面试：导游规范与应变问答', 158, 1760],
  [307, '英语导游口试强化', 328, 642, { is_user_free: 1 }],
  [308, '零基础入门：导游资格考试怎么考', 0, 12860],
  [309, '法律法规一百个高频考点', 49.9, 2318],
  [310, '中国历史文化速记', 69, 1533],
  [311, '中国民族民俗一本通', 69, 1208],
  [312, '石林与昆明景区讲解示范', 88, 906],
  [313, '大理与丽江古城讲解示范', 88, 1124],
  [314, '普通话与发声训练', 59, 735, { is_user_free: 1 }],

  [401, '笔试全程班（四科）', 899, 1345, { original_price: 1280, extra: '4门课程 · 1个题库 · 12节直播' }],
  [402, '面试特训班', 699, 587, { original_price: 899, extra: '2门课程 · 8节直播' }],
  [403, '笔试面试无忧班', 1399, 812, { original_price: 1980, extra: '6门课程 · 2个题库 · 20节直播', is_gift: 1 }],

  [
    501,
    '导游资格考试全科题库',
    128,
    8964,
    { original_price: 198, question_number: 6820, extra: '四科章节练习 · 模考 · 真题' },
  ],
  [502, '云南导游基础知识题库', 49, 3270, { question_number: 1560, extra: '山川、民族、名胜，一章一练' }],
  [503, '面试知识问答题库', 39, 2415, { question_number: 480, extra: '导游规范 · 应变能力' }],
  [504, '入门体验题库', 0, 15320, { question_number: 200, extra: '四科入门，免费练习' }],

  [601, '考前四十天冲刺直播', 299, 1986, { max_users: 0, is_live: 1 }],
  [602, '面试一对六模拟直播', 599, 214, { max_users: 6 }],

  [701, '笔试通关组合：教材＋题库＋精讲课', 499, 1094, { original_price: 692, is_seckill: 1 }],
  [801, '法律法规章节题集', 19.9, 1637, { question_number: 860 }],
  [802, '导游业务情景题集', 19.9, 1482, { question_number: 540 }],

  [901, '二十一天笔试训练营', 199, 936, { tag_str: '每天一小时带练', sign_hot: 1 }],
  [902, '十四天面试开口营', 299, 458, { tag_str: '每天一篇导游词，老师逐句点评', sign_hot: 0 }],

  [1001, '全国统考第一次全真模考', 9.9, 3216, tile('笔试模考', '#5B8FF9', '限时90分钟', '自动评分')],
  [1002, '全国统考第二次全真模考', 9.9, 2687, tile('笔试模考', '#5AD8A6', '限时90分钟', '自动评分')],
  [1003, '入学摸底考试', 0, 982, tile('摸底', '#F6BD16', '不限时')],
  [1004, '结业考试', 0, 356, tile('结业', '#E8684A', '合格发证书')],
  [1005, '导游词写作测验', 0, 274, tile('写作', '#9270CA', '老师批阅')],
  [1006, '应变问答测验', 0, 198, tile('面试', '#269A99', '老师批阅')],

  [1101, '每天三十题打卡', 0, 4125, tile('每日打卡', '#6DC8EC', '连续21天')],
  [1102, '导游词晨读打卡', 19.9, 876, tile('晨读', '#FF9D4D', '录音点评', '满勤返现')],

  [1201, '导游职业能力测评', 29.9, 1268, tile('能力测评', '#9270CA', '六个维度')],
  [1202, '学习习惯小测评', 0, 643, tile('习惯测评', '#269A99', '三分钟')],
]

/** All that the tenant sells. Kinds from 9 on came to the server later: their codes and prices are texts. */
export const products: ProductSummary[] = rows.map(([id, name, price, virtual_sales, more]) => {
  const product_type = Math.floor(id / 100)
  const [product_type_name, picture] = kinds[product_type]
  const late = product_type >= 9
  // every world sees these same records: what a sale changes belongs into the world
  return Object.freeze({
    id,
    name,
    img: `/assets-server/cover/${picture}-${id}.png`,
    product_type: late ? String(product_type) : product_type,
    product_type_name,
    sale_price: late ? price.toFixed(2) : price,
    virtual_sales,
    ...more,
  })
})

export function productOf(id: number) {
  const product = products.find((each) => each.id === id)
  if (!product) throw new Error(`no product ${id}`)
  return product
}
