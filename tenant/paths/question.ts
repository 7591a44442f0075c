/*
 * Hands out question ids for the different kinds of practice, and the details of single questions.
 * The practice paths first settle whether the user may have the questions, by a rule function that
 * throws or by a filter, and then cut the ids to `count`. Only the vote on an analysis changes the
 * user's state here.
 */
import { randomInt } from 'node:crypto'
import type { QuestionPaths } from '../../src/common/api/question'
import { chapterFor } from '../rules/chapters.ts'
import { admitToDays } from '../rules/days.ts'
import { aiAnalysisOf } from '../rules/judging.ts'
import { dailySet, questionOf, sectionsOf } from '../rules/library.ts'
import { isPaidMember } from '../rules/membership.ts'
import { holds, practiceNames, practiceOf, wrongQuestionsOf } from '../rules/practices.ts'
import { recordOf } from '../rules/questions.ts'
import { isAmong, Refused, rowOf } from '../rules/rows.ts'
import { rightsOf } from '../rules/trainings.ts'
import type { Question } from '../state/library.ts'
import type { Handlers, Visit } from './handlers.ts'

/**
 * Draws a random id from a copy until the copy is empty, so the chapter's own list keeps its
 * order. `randomInt` excludes its upper bound, so the index is always valid, and an empty list
 * never reaches it.
 */
function shuffled(ids: number[]) {
  const left = [...ids]
  return ids.map(() => left.splice(randomInt(left.length), 1)[0])
}

/**
 * Returning `[]` from `flatMap` drops a question, so filtering and taking the id happen in one
 * pass and the order stays.
 */
const wrongIds = ({ me, world }: Visit, isWanted: (question: Question) => boolean) =>
  wrongQuestionsOf(world.library, me()).flatMap(({ question }) => (isWanted(question) ? question.id : []))

export const question: Handlers<QuestionPaths> = {
  '/question/chapterQuestion': ({ chapter_id, count, mode }, { me, world }) => {
    const { name, questions } = chapterFor(world.library, me(), chapter_id)
    // Shuffling comes before the cut, so the ids are drawn from the whole chapter; the other way
    // round would only reorder its first `count` questions.
    return { name, question_ids: (mode === 'random' ? shuffled(questions) : questions).slice(0, count) }
  },
  '/question/dayPractice': ({ id: bank, day }, { me, world }) => {
    const { id, name, product, questions } = dailySet(world.library, bank, day)
    // The result isn't used: a user without access is stopped by an exception, so this has to come
    // before the ids are returned.
    admitToDays(world.library, product, me())
    return { id, name, question_ids: questions }
  },
  '/question/getPaperQuestion': ({ paper_id }, { me, world: { library } }) => {
    me()
    const paper = rowOf(library.papers, paper_id)
    const { id, name, kind, minutes } = paper
    return { paper_id: id, paper: { title: name, type: kind, test_time: minutes }, index: sectionsOf(library, paper) }
  },
  '/question/getWrongQuestionIds': ({ chapter_id, count }, visit) => {
    const chapter = rowOf(visit.world.library.chapters, chapter_id)
    return wrongIds(visit, (question) => holds(chapter, question)).slice(0, count)
  },
  '/question/fallibility': ({ product_ids, count }, visit) => {
    // The rights are worked out at this request, so wrong answers from a bank that the user can't
    // use now are left out.
    const hasAccess = rightsOf(visit.world.library, visit.me())
    const wrong = wrongIds(visit, (question) => isAmong(question.bank, product_ids) && hasAccess(question))
    return { name: practiceNames.fallibility, question_ids: wrong.slice(0, count) }
  },

  '/question/detail': ({ question_id, practice_id }, { me, world }) => {
    // A missing or zero `practice_id` means that the question is shown outside a practice.
    const practice = Number(practice_id) ? practiceOf(me(), practice_id) : undefined
    return recordOf(world, me(), questionOf(world.library, question_id), practice)
  },
  '/question/aiAnalysis': ({ question_id, answer }, { me, world }) => {
    if (!isPaidMember(me())) throw new Refused('请先开通会员')
    return aiAnalysisOf(questionOf(world.library, question_id), answer)
  },
  '/question/aiLikeOrDislike': ({ question_id, like_type }, { me, world }) => {
    const { has } = me()
    const { id } = questionOf(world.library, question_id)
    // The old vote on this question is filtered out before the new one goes in front, so there is
    // at most one vote per question.
    has.aiVotes = [{ question_id: id, like_type }, ...has.aiVotes.filter((vote) => vote.question_id !== id)]
  },
}
