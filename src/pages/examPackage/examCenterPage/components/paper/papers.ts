import type { PaperSection } from '@/common/api/question'
import type { Loose } from '@/common/api/records'
import { aboveZero, asNumber } from '@/common/utils/loose'
import type { PracticeFacts } from '../../../store/practiceState'

/** Puts the questions of all sections into one list. Each section gets the positions of its questions in this list. */
export function layOut(sections: PaperSection[]) {
  const questions: { id: number; material_id: number }[] = []
  const practicedata = sections.map(({ name, children }) => {
    // Don't read the server's `index`: it may be missing in a resumed paper.
    const positions = children.map((_, at) => questions.length + at)
    for (const child of children) questions.push({ id: child.question_id, material_id: asNumber(child.material_id) })
    return { name, positions }
  })
  return { questions, practicedata }
}

/** A paper without minutes has no time limit. If its minutes are used up, it has a limit with 0 seconds left. */
export function timeOf(minutes: Loose | undefined, usedSeconds: Loose = 0): PracticeFacts {
  if (!aboveZero(minutes)) return { isExam: false, test_time: 0 }
  return { isExam: true, test_time: Math.max(0, Math.trunc(60 * Number(minutes) - asNumber(usedSeconds))) }
}
