/** The daily sign-in for points. The streak and its points are calculated from the dates of the sign-ins. */
import type { IntegralCenterInfo } from '../../src/common/api/IntegralCenter'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { day, now } from './dates.ts'
import { streakOf } from './days.ts'
import { bookPoints } from './points.ts'
import { isSame, Refused } from './rows.ts'

/** The points for each day in a row. After the last one, they start again. */
const rewards = [2, 2, 5, 2, 5, 5, 10]

/** Colleges have no points. */
export const rewardsSignIns = ({ settings }: World) => isSame(settings.know_store_auth_open, 1)

export const hasSignedIn = ({ has }: User) => has.signIns.includes(day())

/** The position of today in the streak, counted from 0. */
const placeOfToday = (user: User) => streakOf(new Set(user.has.signIns)) - Number(hasSignedIn(user))

const rewardOf = (place: number) => rewards[place % rewards.length]

/** Saves a sign-in and its points. `place` is the position in the streak, counted from 0. */
export function bookSignIn(user: User, place: number, create_time = now()) {
  user.has.signIns.push(create_time.slice(0, 10))
  bookPoints(user, 'add', rewardOf(place), '签到', `每日签到，连续第${place + 1}天`, create_time)
}

export function signInToday(user: User) {
  if (hasSignedIn(user)) throw new Refused('今日已签到')
  bookSignIn(user, placeOfToday(user))
}

export function signInfoOf(world: World, user: User): IntegralCenterInfo['sign_info'] {
  const isSigned = hasSignedIn(user)
  const today = placeOfToday(user)
  const toCome = isSigned ? `明日签到可得${rewardOf(today + 1)}积分` : `今日签到可得${rewardOf(today)}积分`
  return {
    anto_sign: Number(rewardsSignIns(world) && !isSigned),
    continuous_day: today + Number(isSigned),
    sign_tip: `${toCome}，第${rewards.length}天可得${rewards.at(-1)}积分`,
    date_array: rewards.map((sign_integral, index) => {
      const offset = index - (today % rewards.length)
      return {
        sign_integral,
        is_sign: Number(offset < 0 || (!offset && isSigned)),
        show_day: offset ? day(offset).slice(5).replace('-', '.') : '今天',
      }
    }),
  }
}
