import type { ExamPaths } from '../../src/common/api/Exam'
import { watermarkOf } from '../rules/questions.ts'
import { rowOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

export const exam: Handlers<ExamPaths> = {
  '/Exam/info': ({ product_id }, { me, world }) => {
    const { id, name, questions, minutes } = rowOf(world.library.exams, product_id)
    return { name, question_ids: questions, info: { ...watermarkOf(world, id, me()), answer_time: minutes } }
  },
}
