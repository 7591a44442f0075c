/*
 * Answers the requests about assessments: the facts shown before one, the report of a practice,
 * the log of earlier reports and a report's poster. The rules find and shape the data, while the
 * handlers pass on me() or the plain user, which may be absent. The log cuts its page before it
 * builds rows.
 */
import type { AssessAnalysisPaths } from '../../src/common/api/AssessAnalysis'
import { assessmentFor, reportFor, reportPoster, reportRowOf, reportsOf } from '../rules/assessments.ts'
import { dimensionsOf } from '../rules/results.ts'
import { pageOf } from '../rules/rows.ts'
import type { Handlers } from './handlers.ts'

export const assessAnalysis: Handlers<AssessAnalysisPaths> = {
  '/AssessAnalysis/info': ({ product_id }, { me, world }) => {
    const assessment = assessmentFor(world, me(), product_id)
    const { name, minutes } = assessment
    return { info: { product: { name }, answer_time: minutes }, detail: dimensionsOf(assessment) }
  },
  '/AssessAnalysis/viewResult': ({ practice_id }, { user, world }) => reportFor(world, practice_id, user),
  '/AssessAnalysis/log': ({ product_id, ...page }, { me, world }) =>
    pageOf(reportsOf(me(), Number(product_id)), page).map((practice) => reportRowOf(world.library, me(), practice)),
  '/AssessAnalysis/sharePoster': ({ id }, { user, world }) => reportPoster(world, id, user),
}
