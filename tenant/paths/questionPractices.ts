/*
 * Starts practices, records and judges answers, hands practices in, and builds logs, lists of
 * wrong answers and rankings from them. The shared state is the user's has.practices. Creating a
 * practice puts it at the front of that list, answering and submitting then look it up by id and
 * change it in place, and the reading paths filter the list again for each request. Submitting can
 * also add a certificate to the user.
 */
import type { QuestionPaths } from '../../src/common/api/question'
import { publicProfileOf } from '../rules/accounts.ts'
import { assessmentFor } from '../rules/assessments.ts'
import { courseFor } from '../rules/camps.ts'
import { chapterFor } from '../rules/chapters.ts'
import { openTaskFor } from '../rules/clockIns.ts'
import { admitToNewDay } from '../rules/days.ts'
import { admitToExam } from '../rules/exams.ts'
import { isRight, isWrong } from '../rules/judging.ts'
import { setChapterFor } from '../rules/lessons.ts'
import { isKind, questionOf } from '../rules/library.ts'
import { admitToSheet } from '../rules/packs.ts'
import { mayStart } from '../rules/papers.ts'
import {
  createPractice,
  handIn,
  noPractice,
  paperOf,
  practiceNames,
  practiceOf,
  practicesOf,
  questionsIn,
  recordAnswer,
  resume,
  selectionOf,
  wrongQuestionsOf,
} from '../rules/practices.ts'
import { certificateFor, logRecordOf, resultOf, scoreOf } from '../rules/results.ts'
import { isAmong, isSame, pageOf, Refused } from '../rules/rows.ts'
import { packs } from '../seeds/packs.ts'
import type { Practice } from '../state/practice.ts'
import type { Handlers } from './handlers.ts'

/** The user can filter the history of a bank by these kinds. */
const bankKinds = ['chapter', 'day', 'exam', 'wrong', 'fallibility'] as const

/** The paths of the question family for practices and their results. */
export const questionPractices: Handlers<QuestionPaths> = {
  '/question/createPractice': ({ practice_type, target_id, question_ids, version }, { me, world }) => {
    const { has } = me()
    // These checks drop their return values, so the way they stop a request is to throw. They run
    // before has.practices is assigned, so a throw leaves the user's list as it was.
    if (practice_type === 'chapter') chapterFor(world.library, me(), target_id)
    if (practice_type === 'course') setChapterFor(world, me(), target_id)
    if (practice_type === 'packquestion') admitToSheet(packs, me(), target_id)
    if (practice_type === 'assess') assessmentFor(world, me(), target_id)
    if (practice_type === 'traincamp') courseFor(world.library, me(), target_id)
    if (practice_type === 'clockproduct') openTaskFor(world, me(), target_id)
    if (practice_type === 'professional') admitToExam(world, me(), target_id)
    // A missing, null or empty question_ids becomes an empty list.
    const set = selectionOf(world.library, practice_type, target_id, question_ids || [])
    if (set.kind === 'day') admitToNewDay(world.library, set, me())
    const practice = createPractice(world.newId(), set)
    // The paper is found through the practice, so the practice must exist before this check. It
    // isn't in the user's list yet, so a refusal leaves no practice behind.
    const paper = paperOf(world.library, practice)
    if (paper && !mayStart(world.library, paper, me())) throw new Refused('您还没有开通该试卷')
    // Delete an unfinished attempt at the same exam. If the user could continue it, they would have one more attempt.
    const isOld = ({ kind, target, sub_time }: Practice) => kind === 'professional' && target === set.id && !sub_time
    // The new practice goes first. For example, a new 'professional' practice for target 7 removes
    // an unsubmitted one for target 7 but keeps submitted ones. For other kinds the filter keeps
    // everything.
    has.practices = [practice, ...has.practices.filter((each) => set.kind !== 'professional' || !isOld(each))]
    // The shape of the answer depends on the request: an object if it sends a version, otherwise
    // the bare id.
    return version ? { practice_id: practice.id, is_ai_btn: 1 } : practice.id
  },
  '/question/answer': ({ practice_id, question_id, answer }, { me, world }) => {
    const practice = practiceOf(me(), practice_id)
    const question = questionOf(world.library, question_id)
    // Record the answer first, because the judgement on the next line reads it from
    // practice.answers.
    recordAnswer(practice, question, answer)
    return { is_correct: Number(isRight(question, practice.answers)) }
  },
  '/question/submit': ({ practice_id }, { me, world }) => {
    const practice = practiceOf(me(), practice_id)
    const certificate = certificateFor(world.library, practice)
    // A repeated submit neither hands in again nor adds a second certificate, but it still returns
    // the image. Inside the branch, handIn comes first because the certificate copies sub_time,
    // which is empty until then.
    if (!practice.sub_time) {
      handIn(practice)
      if (certificate) me().has.certificates.unshift({ ...certificate, create_time: practice.sub_time })
    }
    return { certificate_img: certificate?.cert_img }
  },
  '/question/lastPractice': ({ practice_type, target_id, target_ids = target_id }, { me, world }) => {
    // A request can name one target or several, because target_ids falls back to target_id.
    const asked = practicesOf(me()).filter(
      ({ kind, target }) => isKind(kind, practice_type) && isAmong(target, target_ids),
    )
    // Keep the first match for each target. With the targets 5, 5 and 8, the first 5 and the 8
    // stay. An unfinished practice behind a finished one for the same target is therefore not
    // offered.
    const latest = asked.filter((practice) => practice === asked.find(({ target }) => target === practice.target))
    // For question sheets of a resource pack, return finished practices too, because the app opens their reports. For
    // other kinds, an id means that the practice isn't finished.
    const last = latest.find(({ sub_time, kind }) => !sub_time || kind === 'packquestion')
    return last ? resume(world.library, last) : noPractice
  },
  '/question/getAnswerResult': ({ practice_id }, { me, world }) => resultOf(world, practiceOf(me(), practice_id)),

  '/question/practiceType': (_, { me }) => me() && bankKinds.map((key) => ({ key, name: practiceNames[key] })),
  '/question/practiceLog': ({ product_id, practice_type, target_id, status = -1, ...page }, { me, world }) => {
    // A missing or zero target_id or practice_type doesn't filter. A status of -1 accepts
    // everything, 1 accepts submitted practices and 0 accepts unfinished ones.
    const rows = practicesOf(me()).filter(
      ({ product, kind, target, sub_time }) =>
        isSame(product, product_id) &&
        (!target_id || isSame(target, target_id)) &&
        (!practice_type || isKind(kind, practice_type)) &&
        (isSame(status, -1) || isSame(status, sub_time ? 1 : 0)),
    )
    // for a single paper, list only the last ten attempts
    return pageOf(target_id ? rows.slice(0, 10) : rows, page).map((practice) => logRecordOf(world.library, practice))
  },
  '/question/myWrong': ({ practice_id, product_id }, { me, world: { library } }) => {
    // An id that is 0, empty or missing selects the wrong questions of the whole bank instead of
    // those of one practice.
    const practice = Number(practice_id) ? practiceOf(me(), practice_id) : undefined
    const rows = practice
      ? questionsIn(library, practice)
          .filter((question) => isWrong(question, practice.answers))
          .map((question) => ({ question, practice }))
      : wrongQuestionsOf(library, me()).filter(({ question }) => isSame(question.bank, product_id))
    return rows.map(({ question, practice }) => ({
      question_id: question.id,
      practice_id: practice.id,
      practice_type: practice.kind,
    }))
  },
  '/question/paperRank': ({ paper_id }, { me, world: { library, users } }) => {
    const reader = me()
    const bests = users.flatMap((user) => {
      // A practice without a paper gives undefined here, which never equals a number, so it
      // doesn't count.
      const sat = user.has.practices.filter((each) => each.sub_time && paperOf(library, each)?.id === Number(paper_id))
      return sat.length ? { user, best: Math.max(...sat.map((each) => scoreOf(library, each).score)) } : []
    })
    // The sort changes bests itself, so findIndex below searches the sorted array. Equal scores
    // find the same first index and share a rank: 90, 80, 80 and 70 get the ranks 1, 2, 2 and 4.
    return bests
      .sort((a, b) => b.best - a.best)
      .map(({ user, best }) => ({
        rank_number: bests.findIndex((each) => each.best === best) + 1,
        rank_score: best,
        user: publicProfileOf(user),
        is_my: Number(user === reader),
      }))
  },
}
