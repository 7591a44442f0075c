import type { ProductCategory } from '../../src/common/api/product'

/** A sub-category's id is the category's id followed by one digit. */
const category = (id: number, name: string, ...children: string[]): ProductCategory => ({
  id,
  name,
  children: children.length ? children.map((name, index) => ({ id: id * 10 + index + 1, name })) : undefined,
})

/** The category's id, after its parent's id if it has one. */
export const categoriesOf = (id: number) => (id < 100 ? [id] : [Math.floor(id / 10), id])

/** The category trees. Their codes differ from `product_type`: courses, classes, question banks, goods, bundles. */
export const categories: Record<number, ProductCategory[] | undefined> = {
  2: [
    category(21, '笔试精讲', '政策法规', '导游业务', '全国导基', '地方导基'),
    category(22, '面试通关', '景点讲解', '规范应变', '外语口试', '语言表达'),
    category(23, '考前冲刺', '真题讲评', '考点串讲'),
    category(24, '带团实务', '上岗必修', '安全应急', '出境领队'),
    category(25, '新手入门'),
  ],
  3: [
    category(31, '笔试班', '全程班', '冲刺班'),
    category(32, '面试班', '中文导游', '外语导游'),
    category(33, '全科联报'),
  ],
  4: [
    category(41, '导游笔试', '全科综合', '政策与法律法规', '导游业务', '全国导游基础知识'),
    category(42, '地方导基', '云南', '四川', '贵州'),
    category(43, '导游面试', '导游规范', '应变能力', '综合知识'),
    category(44, '新手入门', '免费体验'),
  ],
  5: [
    category(51, '图书教材', '考试教材', '真题习题', '导游词', '文史读物'),
    category(52, '带团装备', '证件配件', '旗杆旗面', '扩音设备', '随身用品'),
    category(53, '备考文具'),
  ],
  8: [category(81, '笔试组合', '全国通用', '地方专属'), category(82, '面试组合')],
}

/** The categories of exams, clock-in products and assessments, by the app's codes for them. */
export const testCategories: Record<number, ProductCategory[] | undefined> = {
  10: [category(61, '笔试模考'), category(62, '单科测验'), category(63, '面试测验'), category(64, '入学与结业')],
  11: [category(71, '笔试打卡'), category(72, '面试打卡'), category(73, '习惯养成')],
  8: [category(91, '能力测评'), category(92, '学习习惯'), category(93, '职业方向')],
}
