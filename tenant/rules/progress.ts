import type { Library } from '../state/library.ts'
import type { User } from '../state/user.ts'
import { answerTo, isRight } from './judging.ts'
import { practicesOf, questionsIn } from './practices.ts'
import { percent } from './results.ts'

export type Attempt = ReturnType<typeof attemptsOf>[number]

/**
 * All answers that the user has given to questions of a bank, latest practice first. It looks at the bank of each
 * question, because a training can have questions of several banks.
 */
export const attemptsOf = (library: Library, user: User, bank: number) =>
  practicesOf(user).flatMap((practice) =>
    questionsIn(library, practice)
      .filter((question) => question.bank === bank && answerTo(question, practice.answers))
      .map((question) => ({
        question,
        practice,
        day: practice.create_time.slice(0, 10),
        isRight: isRight(question, practice.answers),
      })),
  )

export const rightAmong = (attempts: Attempt[]) => attempts.filter(({ isRight }) => isRight).length

export const rateOf = (attempts: Attempt[]) => percent(rightAmong(attempts), attempts.length)
