/*
 * Signs users in by password, by a code sent to their phone, or by the code of a chat account.
 * Each way ends in `signIn`, which adds a token to the user and leaves earlier ones valid. A phone
 * code has to be requested through `/login/sendCode` first, because `useCode` looks up what that
 * stored in the world.
 */
import type { LoginPaths } from '../src/common/api/login'
import { findByMobile, sendCode, signIn, signUp, useCode } from './accounts.ts'
import { Refused, type Handlers } from './handlers.ts'
import type { World } from './world.ts'

/** An unknown number signs up: its code has proved whose it is. */
function byCode(world: World, mobile: string, code: string) {
  // Throws before an account is looked up or created. A right code is used up, so it can't sign in
  // twice.
  useCode(world, mobile, 'LOGIN', code)
  return findByMobile(world, mobile) ?? signUp(world, { mobile })
}

function byPassword(world: World, mobile: string, password: string) {
  const user = findByMobile(world, mobile)
  // An unknown number, an account without a password and a wrong password all get the same answer.
  if (!user?.password || user.password !== password) throw new Refused('手机号或密码错误')
  return user
}

export const login: Handlers<LoginPaths> = {
  '/login/sendCode': ({ mobile, scene }, { world }) => sendCode(world, mobile, scene),
  '/login/appLogin': ({ mobile, yzcode, password, login_type }, { world }) =>
    signIn(login_type === 'PWD' ? byPassword(world, mobile, password) : byCode(world, mobile, yzcode)),
  '/login/collegeLogin': ({ mobile, password, yzcode, type }, { world }) => {
    const user = type === 1 ? byPassword(world, mobile, password) : byCode(world, mobile, yzcode)
    const isStaff = Boolean(user.record.department)
    // Only the password way is closed to others; a phone code admits them, and `user_table` tells
    // the two apart.
    if (type === 1 && !isStaff) throw new Refused('该账号不是员工账号')
    return { ...signIn(user), user_table: isStaff ? 'cvn_work_weixin_department_user' : 'cvn_know_store_user' }
  },
  '/login/byCode': ({ code }, { world }) => {
    // An empty code would match nobody and sign up another account without a chat at each try.
    if (!code) throw new Refused('授权已失效，请重试')
    return signIn(world.users.find(({ chats }) => chats.includes(code)) ?? signUp(world, { chat: code }))
  },
  '/login/logoff': (_, { me, world }) => void world.users.splice(world.users.indexOf(me()), 1),
}
