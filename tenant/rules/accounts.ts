import { randomInt, randomUUID } from 'node:crypto'
import type { CodePurpose } from '../../src/common/api/login'
import { createUser, type User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { takeOver } from './ownership.ts'
import { Refused } from './rows.ts'

export const findByMobile = ({ users }: World, mobile: string) =>
  users.find(({ record }) => mobile && record.mobile === mobile)

export function signUp(world: World, { mobile, chat }: { mobile?: string; chat?: string }) {
  const id = world.newId()
  const nickname = `学员${(mobile ?? String(id)).slice(-4)}`
  const user = createUser(
    { id, nickname, avatar: `/assets-server/avatar/${id}.png`, mobile },
    { chats: chat ? [chat] : [] },
  )
  world.users.push(user)
  return user
}

export function signIn(user: User) {
  const token = randomUUID()
  user.tokens.push(token)
  return { token }
}

/** What other users see of a user. */
export const publicProfileOf = ({ record: { avatar = '', nickname_two = '' } }: User) => ({ avatar, nickname_two })

/** The college's sign-in returns this. It tells a staff member's account from that of any other user. */
export const userTableOf = ({ record }: User) =>
  record.department ? 'cvn_work_weixin_department_user' : 'cvn_know_store_user'

/** Moves everything from the account `old` to `user`, including its ways to sign in, and deletes `old`. */
export function mergeInto(user: User, old: User, { users }: World) {
  users.splice(users.indexOf(old), 1)
  const { products, cart, ...lists } = old.has
  takeOver(user, products)
  for (const entry of cart) {
    const same = user.has.cart.find(({ spec_id }) => spec_id === entry.spec_id)
    if (same) same.number += entry.number
    else user.has.cart.push(entry)
  }
  for (const [name, rows] of Object.entries(lists)) {
    const own = user.has[name as keyof typeof lists] as unknown[]
    own.push(...rows.filter((row) => !own.includes(row)))
  }
  user.tokens.push(...old.tokens)
  user.chats.push(...old.chats)
  user.record = { ...old.record, ...user.record }
  user.settings = { ...old.settings, ...user.settings }
  user.password ??= old.password
  user.alipay ??= old.alipay
  user.growth += old.growth
  user.bank ||= old.bank
  user.defaultAddress ||= old.defaultAddress
  user.isSharer ||= old.isSharer
  user.isReminded ||= old.isReminded
}

const codeLife = 5 * 60_000
const codeKey = (mobile: string, purpose: CodePurpose) => `${mobile} ${purpose}`

/** Prints the code in the terminal instead of sending a text message. Tests read it from /sms/<phone number>. */
export function sendCode({ messages, codes }: World, mobile = '', purpose: CodePurpose) {
  if (!/^1\d{10}$/.test(mobile)) throw new Refused('请输入正确的手机号')
  const code = String(randomInt(100_000, 1_000_000))
  codes.set(codeKey(mobile, purpose), { code, until: Date.now() + codeLife })
  messages.set(mobile, { code, scene: purpose })
  console.info(`Text message to ${mobile}: ${code} (${purpose})`)
}

/** Refuses a code that wasn't sent to this number for this purpose, or that has expired. */
export function checkCode({ codes }: World, mobile = '', purpose: CodePurpose, code: string) {
  const sent = codes.get(codeKey(mobile, purpose))
  if (!sent || sent.code !== code || sent.until < Date.now()) throw new Refused('验证码错误或已过期')
}

/** Like `checkCode`, but deletes the code, so that nobody can use it twice. */
export function consumeCode(world: World, mobile = '', purpose: CodePurpose, code: string) {
  checkCode(world, mobile, purpose, code)
  world.codes.delete(codeKey(mobile, purpose))
}

export function checkNewPassword({ password, repassword }: { password: string; repassword: string }) {
  if (password !== repassword) throw new Refused('两次输入的密码不一致')
  if (!/^[!-~]{8,16}$/.test(password)) throw new Refused('密码由8-16位数字、字母或符号组成')
}

/** Also deletes all tokens, so that every device has to sign in with the new password. */
export function changePassword(user: User, password: string) {
  Object.assign(user, { password, tokens: [], mayResetUntil: 0 })
}
