/** Who is a member, of which level and until when. All that a level opens asks here. */
import type { Loose } from '../../src/common/api/records'
import type { UserLevel } from '../../src/common/api/user'
import type { MemberLevel } from '../../src/common/api/vipLevel'
import type { Level } from '../state/membership.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { day, dayAfter } from './dates.ts'
import { isSame } from './rows.ts'

/** What isn't over yet of what he has bought or been given. */
const termsOf = (user?: User) => user?.has.levelTerms.filter(({ end_time }) => end_time >= day()) ?? []

/** Whether he holds a paid level: any, or this one or a higher. */
export const isPaidMember = (user: User | undefined, from = 0) => termsOf(user).some(({ level }) => level >= from)

/** The last day of a paid level, if he holds it. */
export const lastDayOf = (user: User | undefined, id: number) =>
  termsOf(user)
    .filter(({ level }) => level === id)
    .map(({ end_time }) => end_time)
    .sort()
    .at(-1)

export const isPaid = ({ type }: Pick<Level, 'type'>) => isSame(type, 2)

const isReached = ({ growth }: User, level: Level) => !isPaid(level) && growth >= Number(level.growth_value)

const holds = (user: User, level: Level) => isReached(user, level) || !!lastDayOf(user, level.id)

/** Of several levels the highest counts, which is the last in the tenant's list. */
export const levelOf = ({ levels }: World, user?: User) => user && levels.filter((level) => holds(user, level)).at(-1)

/** A member is told to renew so many days before the end. */
const renewalDays = 7

/** The level that counts, as his record shows it. */
export function standingOf(world: World, user: User): UserLevel | undefined {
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

/** A level as it is offered to somebody. */
export const levelFor = (user: User | undefined, level: Level): MemberLevel => ({
  ...level,
  user_info: { open: Number(!!user && holds(user, level)), end_time: lastDayOf(user, level.id) ?? '' },
})

/** Whether his level has a privilege in the question banks. */
export const hasPrivilege = (world: World, user: User, code: Loose) =>
  !!levelOf(world, user)?.question_analysis?.some((each) => isSame(each, code))

/** Makes somebody a member, or lets him be one for so many days more. */
export function join(user: User, level: number, days: number) {
  user.has.levelTerms.push({ level, end_time: dayAfter(lastDayOf(user, level) ?? day(), days) })
}
