import type { Library, QuestionSet } from '../state/library.ts'
import type { User } from '../state/user.ts'
import { day } from './dates.ts'
import { accessTo, dayOfSet } from './library.ts'
import { isPaidMember } from './membership.ts'
import { practicesOf } from './practices.ts'
import { Refused } from './rows.ts'

/** Today's practice can be done, and that of the last seven days made up. */
export const isOpenDay = (date: string) => date >= day(-7) && date <= day()

/** The statuses make the app offer the bank, or a membership. */
export function admitToDays(library: Library, bank: number, user: User) {
  const access = accessTo(library, bank, user)
  if (access === 0) throw new Refused('请先开通题库', 110)
  if (access === 2 && !isPaidMember(user)) throw new Refused('请先开通会员', 115)
}

/** An old day can still be resumed and reviewed, but not begun. */
export function admitToNewDay(library: Library, set: QuestionSet, user: User) {
  admitToDays(library, set.product, user)
  if (!isOpenDay(dayOfSet(set.id))) throw new Refused('只能练习今天或补最近7天的打卡')
}

/** The daily practices of a bank that somebody has handed in, by the day that they count for: the latest of each. */
export const doneDaysOf = (user: User, bank: number) =>
  new Map(
    practicesOf(user)
      .filter(({ kind, product, sub_time }) => kind === 'day' && product === bank && sub_time)
      .reverse()
      .map((practice) => [dayOfSet(practice.target), practice]),
  )

/** Today doesn't break a streak before it is over. */
export function streakOf(done: { has(date: string): boolean }) {
  let past = 0
  while (done.has(day(-past - 1))) past++
  return past + Number(done.has(day()))
}
