import type { BankHome } from '@/common/api/questionBank'
import { ProductType, type ProductSummary } from '@/common/api/records'

const isGoods = ({ product_type }: ProductSummary) => Number(product_type) <= ProductType.goods

const leadingTypes: number[] = [ProductType.questionBank, ProductType.questionSet]
const leads = ({ product_type }: ProductSummary) => leadingTypes.includes(Number(product_type))

/** What the tab offers besides the questions of a bank. Only a shop shows products, or a member level if there is just one. */
export function offersOf({ rec_levels, recommend_list, task_clock, task_exams }: Partial<BankHome>, isShop: boolean) {
  const levels = rec_levels ?? []
  const products = (isShop && recommend_list) || []
  return {
    levels: isShop || levels.length > 1 ? levels : [],
    courses: [...products.filter(leads), ...products.filter((product) => !leads(product) && !isGoods(product))],
    goods: products.filter(isGoods),
    tasks: [...(task_clock ?? []), ...(task_exams ?? [])],
  }
}
