import { day } from '../rules/dates.ts'
import type { Practice } from '../state/user.ts'

export const practiceKinds = [
  { key: 'chapter', name: '章节练习' },
  { key: 'day', name: '每日一练' },
  { key: 'exam', name: '模考真题' },
  { key: 'wrong', name: '错题巩固' },
  { key: 'fallibility', name: '猜你会错' },
]

type Row = [kind: string, name: string, questions: number, correct: number]

const rows: Row[] = [
  ['day', '每日一练', 10, 9],
  ['chapter', '第一章 宪法与旅游方针政策', 30, 26],
  ['chapter', '第二章 旅游法总则', 30, 22],
  ['exam', '全国统考历年真题（一）', 165, 121],
  ['day', '每日一练', 10, 7],
  ['wrong', '错题重练', 20, 15],
  ['chapter', '第三章 旅行社管理制度', 50, 41],
  ['fallibility', '猜你会错', 10, 4],
]

/** One practice a day; the latest hasn't been handed in. */
export const createPractices = (product_id: number, count: number) =>
  Array.from({ length: count }, (_, index): Practice => {
    const [practice_type, name, total_question, correct] = rows[index % rows.length]
    const isDone = index > 0
    return {
      id: product_id * 100 + count - index,
      product_id,
      practice_type,
      type_name: practiceKinds.find(({ key }) => key === practice_type)!.name,
      name,
      create_time: `${day(-index - 1)} 19:30:00`,
      sub_time: isDone ? `${day(-index - 1)} 20:05:00` : '',
      total_question,
      correct_num: isDone ? String(correct) : 0,
      minutes: total_question,
    }
  })
