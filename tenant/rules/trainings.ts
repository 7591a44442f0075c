import type { Library, Question } from '../state/library.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { day, daysSince } from './dates.ts'
import { accessTo, mayUse, questionOf } from './library.ts'
import { attemptsOf, rightAmong } from './progress.ts'
import { tallyOf } from './results.ts'

/** Several chapters and banks can have the same question under different ids. So compare the texts. */
const textOf = ({ stem }: Question) => stem

/** Returns a function that says whether the user has access to a question. */
export function rightsOf(library: Library, user: User) {
  const banks = library.banks.map(({ id }) => id).filter((id) => mayUse(accessTo(library, id, user), user))
  const onTrial = library.chapters.flatMap(({ isTrial, questions }) => (isTrial ? questions : []))
  return ({ id, bank }: Question) => banks.includes(bank) || onTrial.includes(id)
}

/** The wanted questions that the user has access to, each of them once. */
function drawable(library: Library, user: User, isWanted: (question: Question) => boolean) {
  const hasAccess = rightsOf(library, user)
  const pool = new Map<string, Question>()
  for (const question of library.questions.values()) {
    const isNew = !question.group && !pool.has(textOf(question))
    if (isNew && hasAccess(question) && isWanted(question)) pool.set(textOf(question), question)
  }
  return [...pool.values()]
}

const allAttemptsOf = (library: Library, user: User) => library.banks.flatMap(({ id }) => attemptsOf(library, user, id))

const lowestFirst = (questions: Question[], measure: (question: Question) => number) =>
  questions
    .map((question) => ({ id: question.id, value: measure(question) }))
    .sort((a, b) => a.value - b.value)
    .map(({ id }) => id)

const publicRate = (world: World, question: Question) => Number(tallyOf(world, question).right_rate) / 100

/**
 * The questions that the user answers worst come first. The rate of all users counts like one more answer, so it
 * decides about questions that the user hasn't answered yet.
 */
export function weakQuestions(world: World, user: User, isWanted: (question: Question) => boolean) {
  const attempts = allAttemptsOf(world.library, user)
  return lowestFirst(drawable(world.library, user, isWanted), (question) => {
    const own = attempts.filter((attempt) => textOf(attempt.question) === textOf(question))
    return (rightAmong(own) + publicRate(world, question)) / (own.length + 1)
  })
}

/** Questions that most users get wrong come first. Those that this user has got right in such a training come last. */
export function pushedQuestions(world: World, user: User, isWanted: (question: Question) => boolean) {
  const mastered = allAttemptsOf(world.library, user)
    .filter(({ practice, isRight }) => practice.kind === 'intelligent' && isRight)
    .map(({ question }) => textOf(question))
  return lowestFirst(
    drawable(world.library, user, isWanted),
    (question) => publicRate(world, question) + Number(mastered.includes(textOf(question))),
  )
}

/** The questions on the anti-forgetting list. After two accounts are merged, a question may be on it twice. */
export const keptQuestions = (library: Library, { has }: User) => [
  ...new Set(has.antiForgetting.map(({ question_id }) => questionOf(library, question_id))),
]

/** On which days a question is due, counted from 1: the day on which the user adds it to the list. */
const reviewDays = [1, 3, 5, 7, 9, 12, 14, 17, 21]

/**
 * The questions that are due. A question becomes due on each of its review days, and stays so until the user answers it
 * correctly in this training.
 */
export function dueQuestions(library: Library, user: User) {
  const reviews = allAttemptsOf(library, user).filter(
    ({ practice, isRight }) => practice.kind === 'preventforget' && isRight,
  )
  const due = user.has.antiForgetting.filter(({ question_id, added }) => {
    const today = daysSince(added) + 1
    const since = day(Math.max(...reviewDays.filter((each) => each <= today)) - today)
    return !reviews.some((review) => review.question.id === question_id && review.day >= since)
  })
  return drawable(library, user, ({ id }) => due.some(({ question_id }) => question_id === id)).map(({ id }) => id)
}
