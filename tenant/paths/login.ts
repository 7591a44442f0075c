/*
 * Signs users in by password, by a code sent to their mobile or by a chat code, and removes
 * accounts. Each way first finds or creates the user, then hands the user to `signIn`, whose
 * result is the answer.
 */
import type { LoginPaths } from '../../src/common/api/login'
import { findByMobile, sendCode, signIn, signUp, consumeCode, userTableOf } from '../rules/accounts.ts'
import { Refused } from '../rules/rows.ts'
import type { World } from '../state/world.ts'
import type { Handlers } from './handlers.ts'

/** An unknown number gets a new account. The code has proved that it belongs to the user. */
function byCode(world: World, mobile: string, code: string) {
  // Must come before the sign-up: if the code is refused with an error, no account is created.
  consumeCode(world, mobile, 'LOGIN', code)
  return findByMobile(world, mobile) ?? signUp(world, { mobile })
}

function byPassword(world: World, mobile: string, password: string) {
  const user = findByMobile(world, mobile)
  // An unknown number, an account without a password and a wrong password all get the same
  // message.
  if (!user?.password || user.password !== password) throw new Refused('手机号或密码错误')
  return user
}

export const login: Handlers<LoginPaths> = {
  '/login/sendCode': ({ mobile, scene }, { world }) => sendCode(world, mobile, scene),
  '/login/appLogin': ({ mobile, yzcode, password, login_type }, { world }) =>
    signIn(login_type === 'PWD' ? byPassword(world, mobile, password) : byCode(world, mobile, yzcode)),
  '/login/collegeLogin': ({ mobile, password, yzcode, type }, { world }) => {
    const user = type === 1 ? byPassword(world, mobile, password) : byCode(world, mobile, yzcode)
    // Only the password form requires a department.
    if (type === 1 && !user.record.department) throw new Refused('该账号不是员工账号')
    return { ...signIn(user), user_table: userTableOf(user) }
  },
  '/login/byCode': ({ code }, { world }) => {
    if (!code) throw new Refused('授权已失效，请重试')
    // The first sign-in with a chat code creates an account that has this code, so the next one
    // finds it.
    return signIn(world.users.find(({ chats }) => chats.includes(code)) ?? signUp(world, { chat: code }))
  },
  '/login/logoff': (_, { me, world }) => void world.users.splice(world.users.indexOf(me()), 1),
}
