import type { ExamLogRecord } from '@/common/api/Exam'
import type { ExamInfo, ProductDetail } from '@/common/api/productDetail'
import { hoursText } from '@/common/utils/durations'
import { aboveZero, asNumber, isOne, isValue } from '@/common/utils/loose'
import { buyText } from '../../components/purchase'

export interface Visitor {
  isLogin: boolean
  /** The time until the user can take the exam again. */
  secondsLeft: number
}

/** Without a score, the record's `extra` says why. */
export const hasScore = ({ score }: ExamLogRecord) => Number(score) > -1

type Product = Pick<ProductDetail, 'power' | 'sale_price' | 'coupon' | 'exam_info'>

/** If the number of attempts isn't limited, the button doesn't show it. */
function startText({ exam_num, left_num }: Partial<ExamInfo>) {
  if (!aboveZero(exam_num)) return '开始考试'
  return `开始考试（剩余${Math.max(0, asNumber(left_num))}次考试机会）`
}

const isOpen = ({ exam_num, left_num, can_join }: Partial<ExamInfo>) =>
  !aboveZero(exam_num) || (aboveZero(left_num) && isOne(can_join))

/** The text of the bar's button, and what it does. If the user isn't signed in, `buy` opens the sign-in page. */
export function mainButton(
  product: Product,
  { isLogin, secondsLeft }: Visitor,
  yuan: string,
): { text: string; to?: 'buy' | 'start' } {
  const { power, exam_info = {} } = product
  if (!isLogin || isValue(power, 0)) return { text: buyText(product, isLogin, yuan), to: 'buy' }
  return { text: startText(exam_info), to: isOpen(exam_info) && !secondsLeft ? 'start' : undefined }
}

/** Tells an owner how long they must wait for the next attempt, or else shows the server's message about the exam. */
export function noticeFor({ power, exam_info }: Product, { isLogin, secondsLeft }: Visitor) {
  if (!isLogin || !isOne(power) || !exam_info) return undefined
  if (secondsLeft) return `还有 ${hoursText(secondsLeft)} 才可进行下一次考试~`
  return (aboveZero(exam_info.left_num) && exam_info.join_msg) || undefined
}
