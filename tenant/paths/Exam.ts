/*
 * Describes an exam before it starts and lists the papers handed in for it. Both requests start
 * from the product_id and leave the lookup to the exam rules.
 */
import type { ExamPaths } from '../../src/common/api/Exam'
import { examFor, examHandIns, examRecordOf } from '../rules/exams.ts'
import { watermarkOf } from '../rules/questions.ts'
import { isSame, pageOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

export const exam: Handlers<ExamPaths> = {
  '/Exam/info': ({ product_id }, { me, world }) => {
    const { id, name, questions, minutes } = examFor(world, me(), product_id)
    return { name, question_ids: questions, info: { ...watermarkOf(world, id, me()), answer_time: minutes } }
  },
  '/Exam/getExamLog': ({ product_id, is_my, ...page }, { me, user, world }) => {
    // me() is called just for is_my of 1, so the log of all users does not require signing in.
    const handIns = examHandIns(world, product_id, isSame(is_my, 1) ? [me()] : world.users)
    return pageOf(handIns, page).map((handIn) => examRecordOf(world, handIn, user))
  },
}
