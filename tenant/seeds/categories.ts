import type { ProductCategory } from '../../src/common/api/product'

/** A sub-category's id is its category's and one more digit. */
const category = (id: number, name: string, ...children: string[]): ProductCategory => ({
  id,
  name,
  children: children.map((name, place) => ({ id: id * 10 + place + 1, name })),
})

/** The trees by their kind, which isn't the products' type: 4 is that of the question banks. */
export const categories: Record<number, ProductCategory[] | undefined> = {
  4: [
    category(41, '导游笔试', '全科综合', '政策与法律法规', '导游业务', '全国导游基础知识'),
    category(42, '地方导基', '云南', '四川', '贵州'),
    category(43, '导游面试', '导游规范', '应变能力', '综合知识'),
    category(44, '新手入门', '免费体验'),
  ],
}
