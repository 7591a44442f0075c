/** Who is a member, of which level and until when. Everything that a level opens has to ask this file. */
import type { Loose } from '../../src/common/api/records'
import type { UserLevel } from '../../src/common/api/user'
import type { MemberLevel } from '../../src/common/api/vipLevel'
import type { Level } from '../state/membership.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { day, dayAfter } from './dates.ts'
import { isSame } from './rows.ts'

/** The terms of the user's paid levels that haven't ended yet. */
const termsOf = (user?: User) => user?.has.levelTerms.filter(({ end_time }) => end_time >= day()) ?? []

/** Whether the user has a paid level. With `from`, it must be that level or a higher one. */
export const isPaidMember = (user: User | undefined, from = 0) => termsOf(user).some(({ level }) => level >= from)

/** The last day of the user's paid level. Undefined if they don't have it. */
export const lastDayOf = (user: User | undefined, id: number) =>
  termsOf(user)
    .filter(({ level }) => level === id)
    .map(({ end_time }) => end_time)
    .sort()
    .at(-1)

export const isPaid = ({ type }: Pick<Level, 'type'>) => isSame(type, 2)

const isReached = ({ growth }: User, level: Level) => !isPaid(level) && growth >= Number(level.growth_value)

const holds = (user: User, level: Level) => isReached(user, level) || !!lastDayOf(user, level.id)

/** The user's level. If they have several, the highest counts, which is the last one in the tenant's list. */
export const levelOf = ({ levels }: World, user?: User) => user && levels.filter((level) => holds(user, level)).at(-1)

/** How many days before the end the app asks a member to renew. */
const renewalDays = 7

/** The user's level, in the form of the user's record. */
export function levelRecordOf(world: World, user: User): UserLevel | undefined {
  const level = levelOf(world, user)
  if (!level) return undefined
  const { growth } = user
  const end_time = lastDayOf(user, level.id)
  const next = world.levels.find((each) => !isPaid(each) && !isReached(user, each))
  const next_growth_value = Number(next?.growth_value ?? growth)
  return {
    id: level.id,
    level: `V${level.id}`,
    level_name: level.name,
    level_type: level.type,
    status: end_time && end_time < day(renewalDays) ? 2 : 1,
    group_exp: growth,
    next_growth_value,
    process: Math.round((growth / next_growth_value) * 100) || 0,
    end_time,
  }
}

/** A level as the user sees it when it is offered. */
export const levelFor = (user: User | undefined, level: Level): MemberLevel => ({
  ...level,
  user_info: { open: Number(!!user && holds(user, level)), end_time: lastDayOf(user, level.id) ?? '' },
})

/** Whether the user's level has a privilege in the question banks. */
export const hasPrivilege = (world: World, user: User, code: Loose) =>
  !!levelOf(world, user)?.question_analysis?.some((each) => isSame(each, code))

/** Makes the user a member, or extends their membership. */
export function join(user: User, level: number, days: number) {
  user.has.levelTerms.push({ level, end_time: dayAfter(lastDayOf(user, level) ?? day(), days) })
}
