import type { Library, QuestionSet } from '../state/library.ts'
import type { User } from '../state/user.ts'
import { day } from './dates.ts'
import { accessTo, dayOfSet } from './library.ts'
import { isPaidMember } from './membership.ts'
import { practicesOf } from './practices.ts'
import { Refused } from './rows.ts'

/** Users can do today's practice, and make up for the last seven days. */
export const isOpenDay = (date: string) => date >= day(-7) && date <= day()

/** Refuses users who have no access to the daily practice. On status 110 the app offers the bank, on 115 a membership. */
export function admitToDays(library: Library, bank: number, user: User) {
  const access = accessTo(library, bank, user)
  if (access === 0) throw new Refused('请先开通题库', 110)
  if (access === 2 && !isPaidMember(user)) throw new Refused('请先开通会员', 115)
}

/** Also refuses days that are too far back. Users can still resume and review an old practice, but not begin one. */
export function admitToNewDay(library: Library, set: QuestionSet, user: User) {
  admitToDays(library, set.product, user)
  if (!isOpenDay(dayOfSet(set.id))) throw new Refused('只能练习今天或补最近7天的打卡')
}

/** The user's finished daily practices in a bank, by their dates. If a date has several, the latest counts. */
export const doneDaysOf = (user: User, bank: number) =>
  new Map(
    practicesOf(user)
      .filter(({ kind, product, sub_time }) => kind === 'day' && product === bank && sub_time)
      .reverse()
      .map((practice) => [dayOfSet(practice.target), practice]),
  )

/** How many days in a row are done. If today isn't done yet, the streak still counts, because the day isn't over. */
export function streakOf(done: { has(date: string): boolean }) {
  let past = 0
  while (done.has(day(-past - 1))) past++
  return past + Number(done.has(day()))
}
