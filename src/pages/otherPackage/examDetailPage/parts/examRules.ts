import type { ExamLogRecord } from '@/common/api/Exam'
import type { ExamInfo, ProductDetail } from '@/common/api/productDetail'
import { hoursText } from '@/common/utils/durations'
import { aboveZero, asNumber, isOne, isValue } from '@/common/utils/loose'
import { buyText } from '../../components/purchase'

export interface Visitor {
  isLogin: boolean
  /** Until his next attempt. */
  secondsLeft: number
}

/** Without one the record says why. */
export const hasScore = ({ score }: ExamLogRecord) => Number(score) > -1

type Product = Pick<ProductDetail, 'power' | 'sale_price' | 'coupon' | 'exam_info'>

/** An exam that can be sat as often as one likes counts no attempts, and asks the server for no leave. */
function startText({ exam_num, left_num }: Partial<ExamInfo>) {
  if (!aboveZero(exam_num)) return '开始考试'
  return `开始考试（剩余${Math.max(0, asNumber(left_num))}次考试机会）`
}

const isOpen = ({ exam_num, left_num, can_join }: Partial<ExamInfo>) =>
  !aboveZero(exam_num) || (aboveZero(left_num) && isOne(can_join))

/** What the bar's button says, and what it leads to. Buying sends a visitor to sign in first. */
export function mainButton(
  product: Product,
  { isLogin, secondsLeft }: Visitor,
  yuan: string,
): { text: string; to?: 'buy' | 'start' } {
  const { power, exam_info = {} } = product
  if (!isLogin || isValue(power, 0)) return { text: buyText(product, isLogin, yuan), to: 'buy' }
  return { text: startText(exam_info), to: isOpen(exam_info) && !secondsLeft ? 'start' : undefined }
}

/** What keeps an owner from the exam, or what the server has to say about it. */
export function noticeFor({ power, exam_info }: Product, { isLogin, secondsLeft }: Visitor) {
  if (!isLogin || !isOne(power) || !exam_info) return undefined
  if (secondsLeft) return `还有 ${hoursText(secondsLeft)} 才可进行下一次考试~`
  return (aboveZero(exam_info.left_num) && exam_info.join_msg) || undefined
}
