import type { BankHome } from '../../src/common/api/questionBank'
import type { Library } from '../state/library.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { day } from './dates.ts'
import { attemptsOf, rateOf, rightAmong, type Attempt } from './progress.ts'
import { percent } from './results.ts'

/** All banks, in the user's order. Banks that the user hasn't sorted yet come last. */
export function bankListOf({ banks }: Library, user?: User) {
  const sorted = user?.bankOrder ?? []
  const others = banks.filter((bank) => !sorted.some(({ id }) => id === bank.id))
  return [...sorted, ...others.map(({ id }) => ({ id, isShown: true }))]
}

/** The user's results of today, and how all their answers compare with those of other users of this bank. */
export function statisticsOf({ library, users }: World, user: User | undefined, bank: number): BankHome['statistics'] {
  const own = user ? attemptsOf(library, user, bank) : []
  const rivals = users
    .filter((each) => each !== user)
    .map((each) => attemptsOf(library, each, bank))
    .filter(({ length }) => length)
  const beatenIn = (measure: (attempts: Attempt[]) => number) =>
    percent(rivals.filter((theirs) => measure(theirs) < measure(own)).length, rivals.length)

  const today = day()
  const todays = own.filter((attempt) => attempt.day === today)
  return {
    count_rank: beatenIn(({ length }) => length),
    rate_rank: beatenIn(rateOf),
    total_count: todays.length,
    right_count: rightAmong(todays),
    rate: rateOf(todays),
  }
}
