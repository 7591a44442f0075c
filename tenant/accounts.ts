import { randomInt, randomUUID } from 'node:crypto'
import type { CodePurpose } from '../src/common/api/login'
import type { ProductSummary } from '../src/common/api/records'
import type { CorrectionRecord } from '../src/common/api/question'
import type {
  CertificateRecord,
  GiftRecord,
  HeldCoupon,
  IncomeEntry,
  IncomeSummary,
  NoteRecord,
  OwnedProduct,
  PracticeSettings,
  UserInfo,
  UserPaths,
  Withdrawal,
} from '../src/common/api/user'
import { day, now } from './dates.ts'
import { Refused } from './handlers.ts'
import type { ShopOrder } from './orders.ts'
import type { Redeemed } from './seeds/benefits.ts'
import type { Practice } from './seeds/practices.ts'
import type { World } from './world.ts'

type Row<Path extends keyof UserPaths> = ReturnType<UserPaths[Path]> extends (infer Each)[] ? Each : never

/** What somebody owns and has done. Merging two accounts joins these lists. */
const nothing = () => ({
  products: [] as OwnedProduct[],
  orders: [] as ShopOrder[],
  gifts: [] as GiftRecord[],
  certificates: [] as CertificateRecord[],
  /** The ids of products. */
  favourites: [] as number[],
  coupons: [] as HeldCoupon[],
  redeemed: [] as Redeemed[],
  points: [] as (Row<'/user/integralLog'> & { type: 'add' | 'minus' })[],
  income: [] as IncomeEntry[],
  withdrawals: [] as Withdrawal[],
  practices: [] as Practice[],
  notes: [] as (NoteRecord & { product_id: number })[],
  collectedQuestions: [] as (Row<'/user/myQuestionCollect'> & { product_id: number })[],
  corrections: [] as CorrectionRecord[],
})

/** Somebody who has an account, with what only the server knows of him. */
export interface User {
  /** Staff accounts, and only they, have departments. */
  record: UserInfo
  password?: string
  /** The chat accounts that sign in to this one. */
  chats: string[]
  tokens: string[]
  /** Until when he may set a new password, having read a code on his phone. */
  mayResetUntil: number
  settings: Partial<PracticeSettings>
  /** The id of his current question bank. */
  bank: number
  /** The yuan in his wallet, none unless set. */
  balance?: string
  alipay?: IncomeSummary['alipay']
  isSharer?: boolean
  has: ReturnType<typeof nothing>
}

export const createUser = (record: UserInfo, more?: Partial<User>): User => ({
  record,
  chats: [],
  tokens: [],
  mayResetUntil: 0,
  settings: {},
  bank: 0,
  has: nothing(),
  ...more,
})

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

/** Gives all that one account has to another, the ways to sign in included, and ends it. */
export function mergeInto(user: User, old: User, { users }: World) {
  users.splice(users.indexOf(old), 1)
  const { products, ...lists } = old.has
  for (const owned of products) grant(user, owned.product, owned)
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
  user.bank ||= old.bank
  user.isSharer ||= old.isSharer
  user.balance = (Number(user.balance ?? 0) + Number(old.balance ?? 0)).toFixed(2)
}

/** Makes a product somebody's own, unless it is already. */
export function grant({ has }: User, product: ProductSummary, more?: Partial<OwnedProduct>) {
  if (has.products.some(({ product_id }) => product_id === product.id)) return
  has.products.unshift({
    id: product.id,
    product_id: product.id,
    product,
    sale_price: product.sale_price,
    extra: `${now().slice(0, 10)} 加入`,
    end_time: day(365),
    ...more,
  })
}

const codeLife = 5 * 60_000
const codeKey = (mobile: string, purpose: CodePurpose) => `${mobile} ${purpose}`

/** Sends a text message with a code: to the terminal, and to /sms/ with the number. */
export function sendCode({ messages, codes }: World, mobile = '', purpose: CodePurpose) {
  if (!/^1\d{10}$/.test(mobile)) throw new Refused('请输入正确的手机号')
  const code = String(randomInt(100_000, 1_000_000))
  codes.set(codeKey(mobile, purpose), { code, until: Date.now() + codeLife })
  messages.set(mobile, { code, scene: purpose })
  console.info(`Text message to ${mobile}: ${code} (${purpose})`)
}

/** Refuses a code that this number hasn't lately been sent for this purpose. */
export function checkCode({ codes }: World, mobile = '', purpose: CodePurpose, code: string) {
  const sent = codes.get(codeKey(mobile, purpose))
  if (!sent || sent.code !== code || sent.until < Date.now()) throw new Refused('验证码错误或已过期')
}

/** As checkCode; the code is then used up. */
export function useCode(world: World, mobile = '', purpose: CodePurpose, code: string) {
  checkCode(world, mobile, purpose, code)
  world.codes.delete(codeKey(mobile, purpose))
}

export function checkNewPassword({ password, repassword }: { password: string; repassword: string }) {
  if (password !== repassword) throw new Refused('两次输入的密码不一致')
  if (!/^[!-~]{8,16}$/.test(password)) throw new Refused('密码由8-16位数字、字母或符号组成')
}

/** Whoever was signed in with the old password has to sign in anew. */
export function changePassword(user: User, password: string) {
  Object.assign(user, { password, tokens: [], mayResetUntil: 0 })
}
