import { CardType, type CardRules, type CardScope } from '@/common/api/ScheduleCard'
import { isOne, isValue, listOf, unlessEmpty } from '@/common/utils/loose'

/** A rule of a card. After its label it has a value, or lines that the user can unfold. */
export interface Rule {
  label: string
  value?: string
  lines?: string[]
}

export type CardWithRules = Omit<CardRules, 'card_type_name'> & { card?: Partial<CardScope> & { cover?: string } }

/** The limits of a card, such as its campuses and hours, then how it works. A limit that the card doesn't have is left out. */
export function rulesOf({ card = {}, ...item }: CardWithRules): Rule[] {
  const notes = [item.desc1, item.desc2].filter(Boolean)
  const limits: Rule[] = [
    { label: '适用校区', lines: listOf(card.shops) },
    { label: '可约课程', lines: listOf(card.limit_course_names) },
    { label: '可约老师', lines: listOf(card.teacher_name) },
    { label: '可约星期', value: card.limit_weeks },
    { label: '可约时间', value: listOf(card.limit_times).join(' | ') },
  ]
  const usage: Rule[] = [
    {
      label: isValue(item.card_type, CardType.term) ? '有效期' : '面额',
      value: unlessEmpty(item.unit_str)?.toString(),
    },
    { label: '激活方式', value: isOne(item.activate_method) ? '首次使用激活' : '购买立即激活' },
    { label: '是否赠课', value: isValue(item.allow_gift, 0) ? '不支持赠课' : '支持赠课' },
  ]
  const hasContent = ({ value, lines }: Rule) => !!value || !!lines?.length
  return [...[...limits, ...usage].filter(hasContent), ...(notes.length ? [{ label: '约课须知', lines: notes }] : [])]
}
