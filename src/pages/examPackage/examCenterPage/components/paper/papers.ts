import type { PaperSection } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { aboveZero, asNumber } from '@/common/utils/loose'
import type { PracticeFacts } from '../../../store/practiceState'

/** A paper's questions in one row, and its sections by their positions in it. */
export function layOut(sections: PaperSection[]) {
  const questions: { id: number; material_id: number }[] = []
  const practicedata = sections.map(({ name, children }) => {
    // counted here: a resumed paper's questions may come without their `index`
    const positions = children.map((_, at) => questions.length + at)
    for (const child of children) questions.push({ id: child.question_id, material_id: asNumber(child.material_id) })
    return { name, positions }
  })
  return { questions, practicedata }
}

/** A paper without minutes has no clock. One whose minutes are used up has a clock that stands at zero. */
export function timeOf(minutes: Loose | undefined, usedSeconds: Loose = 0): PracticeFacts {
  if (!aboveZero(minutes)) return { isExam: false, test_time: 0 }
  return { isExam: true, test_time: Math.max(0, Math.trunc(60 * Number(minutes) - asNumber(usedSeconds))) }
}
