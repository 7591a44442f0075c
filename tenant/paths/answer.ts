/*
 * Turns a request of the app into a reply with `status`, `msg` and `data`. The path picks a
 * handler from one table merged from all families, and the token picks the user from the world.
 * The handler receives the sent fields together with a visit that holds the world, the user, `me`
 * and the origin. Refusals thrown on the way become ordinary replies, while other errors go on to
 * the caller.
 */
import { Refused } from '../rules/rows.ts'
import type { World } from '../state/world.ts'
import { address } from './address.ts'
import { advice } from './advice.ts'
import { article } from './article.ts'
import { assessAnalysis } from './AssessAnalysis.ts'
import { cart } from './cart.ts'
import { clock } from './Clock.ts'
import { comment } from './comment.ts'
import { coupon } from './coupon.ts'
import { exam } from './Exam.ts'
import type { Visit } from './handlers.ts'
import { index } from './indexFamily.ts'
import { integralCenter } from './IntegralCenter.ts'
import { integralProduct } from './IntegralProduct.ts'
import { knowStoreMessage } from './KnowStoreMessage.ts'
import { live } from './live.ts'
import { login } from './login.ts'
import { order } from './order.ts'
import { packageQrcode } from './PackageQrcode.ts'
import { product } from './product.ts'
import { productCoupon } from './productCoupon.ts'
import { question } from './question.ts'
import { questionBanks } from './questionBanks.ts'
import { questionChapters } from './questionChapters.ts'
import { questionCollect } from './QuestionCollect.ts'
import { questionDays } from './questionDays.ts'
import { questionNotes } from './questionNotes.ts'
import { questionPapers } from './questionPapers.ts'
import { questionPractices } from './questionPractices.ts'
import { questionRank } from './questionRank.ts'
import { questionStatistic } from './QuestionStatistic.ts'
import { questionTrainings } from './questionTrainings.ts'
import { resourcePack } from './ResourcePack.ts'
import { scheduleComment } from './ScheduleComment.ts'
import { scheduleCourse } from './ScheduleCourse.ts'
import { scheduleIndex } from './scheduleIndex.ts'
import { scheduleOrder } from './ScheduleOrder.ts'
import { scheduleTeacher } from './ScheduleTeacher.ts'
import { schoolCards } from './schoolCards.ts'
import { sharing } from './sharing.ts'
import { study } from './study.ts'
import { trainCamp } from './TrainCamp.ts'
import { user } from './user.ts'
import { userBenefits } from './userBenefits.ts'
import { userCoupons } from './userCoupons.ts'
import { userOrders } from './userOrders.ts'
import { vipLevel } from './vipLevel.ts'
import { wallet } from './wallet.ts'

/**
 * `never` as the parameter type lets handlers with quite different fields share one table. The
 * price is that the call in `answer` needs a cast, and that the fields are not checked there.
 */
type Handler = (sent: never, visit: Visit) => unknown

/**
 * Paths must be unique across the families: with a duplicate key, the family spread later silently
 * wins. The cast adds `undefined` to the value type, so a lookup has to deal with unknown paths.
 */
const families = {
  ...address,
  ...advice,
  ...article,
  ...assessAnalysis,
  ...cart,
  ...clock,
  ...comment,
  ...coupon,
  ...exam,
  ...index,
  ...integralCenter,
  ...integralProduct,
  ...knowStoreMessage,
  ...live,
  ...login,
  ...order,
  ...packageQrcode,
  ...product,
  ...productCoupon,
  ...question,
  ...questionBanks,
  ...questionChapters,
  ...questionCollect,
  ...questionDays,
  ...questionNotes,
  ...questionPapers,
  ...questionPractices,
  ...questionRank,
  ...questionStatistic,
  ...questionTrainings,
  ...resourcePack,
  ...scheduleComment,
  ...scheduleCourse,
  ...scheduleIndex,
  ...scheduleOrder,
  ...scheduleTeacher,
  ...schoolCards,
  ...sharing,
  ...study,
  ...trainCamp,
  ...user,
  ...userBenefits,
  ...userCoupons,
  ...userOrders,
  ...vipLevel,
  ...wallet,
} as Record<string, Handler | undefined>

/** Answers a request of the app. `path` and `sent` are its address and its fields. */
export async function answer(world: World, path: string, sent: object, token?: string, origin = '') {
  // A token that no user holds has the same result as no token: the request goes on as a
  // visitor's.
  const user = token ? world.users.find(({ tokens }) => tokens.includes(token)) : undefined
  // The check runs when a handler calls it, not before. Handlers that are open to visitors read
  // `user` instead, which may be undefined.
  const me = () => {
    if (!user) throw new Refused('未登录', 430)
    return user
  }
  try {
    const handler = families[path]
    if (!handler) throw new Refused(`演示店铺还没有 ${path}`)
    // The `await` inside the `try` matters: without it, a refusal from an async handler would
    // escape the `catch`. `?? null` replaces a missing result, but keeps 0, false and empty
    // strings.
    return { status: 200, msg: 'ok', data: (await handler(sent as never, { world, user, me, origin })) ?? null }
  } catch (error) {
    // Only refusals are meant for the user. Anything else is a programming error or a failure, and
    // is thrown again so that it is not hidden behind a normal reply.
    if (error instanceof Refused) return { status: error.status, msg: error.message, data: null }
    throw error
  }
}
