import type { UserPaths } from '../../src/common/api/user'
import {
  changePassword,
  checkCode,
  checkNewPassword,
  findByMobile,
  mergeInto,
  sendCode,
  consumeCode,
} from '../rules/accounts.ts'
import { reportsIn } from '../rules/assessments.ts'
import { streakIn } from '../rules/clockIns.ts'
import { day } from '../rules/dates.ts'
import { progressIn } from '../rules/exams.ts'
import { claimGift } from '../rules/gifts.ts'
import { questionOf } from '../rules/library.ts'
import { courseProgressOf } from '../rules/lessons.ts'
import { levelRecordOf } from '../rules/membership.ts'
import { pointsOf } from '../rules/points.ts'
import { isSame, pageOf, Refused, rowOf, toggled } from '../rules/rows.ts'
import { products } from '../seeds/products.ts'
import type { Handlers } from './handlers.ts'

export const user: Handlers<UserPaths> = {
  '/user/personalTalentData': (_, { me, world }) => {
    const { record } = me()
    return { ...record, level: levelRecordOf(world, me()), base: { ...record.base, integral: pointsOf(me()) } }
  },
  '/user/bindPushClientid': () => true,
  '/user/userInfoEdit': ({ name, img, real_name, id_card, birthday }, { me }) => {
    const { record } = me()
    record.nickname = name ?? record.nickname
    record.nickname_two = record.nickname
    record.avatar = img ?? record.avatar
    const { base } = record
    record.base = {
      real_name: real_name ?? base?.real_name,
      id_card: id_card ?? base?.id_card,
      birthday: birthday ?? base?.birthday,
    }
  },
  '/user/userSetting': (sent, { me, user }) => {
    if (sent.set_type === 'set') me().settings = sent.setting
    return user?.settings ?? {}
  },
  '/user/getLastQuestionId': (_, { user }) => user?.bank ?? 0,

  '/user/forgetPwd': ({ mobile, yzcode, ...passwords }, { world }) => {
    checkNewPassword(passwords)
    consumeCode(world, mobile, 'RESETPWD', yzcode)
    const owner = findByMobile(world, mobile)
    if (!owner) throw new Refused('该手机号未注册')
    changePassword(owner, passwords.password)
  },
  '/user/sendCode': (_, { me, world }) => {
    const { mobile } = me().record
    if (!mobile) throw new Refused('请先绑定手机号')
    sendCode(world, mobile, 'RESETPWD')
  },
  '/user/checkResetPwdCode': ({ code }, { me, world }) => {
    consumeCode(world, me().record.mobile, 'RESETPWD', code)
    me().mayResetUntil = Date.now() + 10 * 60_000
  },
  '/user/resetPwd': (passwords, { me }) => {
    if (me().mayResetUntil < Date.now()) throw new Refused('请先完成短信验证')
    checkNewPassword(passwords)
    changePassword(me(), passwords.password)
  },
  '/user/bindMobile': ({ mobile, yzcode, type }, { me, world }) => {
    checkCode(world, mobile, 'BIND', yzcode)
    const owner = findByMobile(world, mobile)
    const isTaken = owner && owner !== me()
    // keep the code valid: the app sends it again to merge the accounts
    if (isTaken && type === 'check') return 1
    consumeCode(world, mobile, 'BIND', yzcode)
    if (isTaken) mergeInto(owner, me(), world)
    else me().record.mobile = mobile
    return 2
  },

  '/user/myProduct': ({ type, keyword = '', ...page }, { me, world }) => {
    const rows = me().has.products.filter(
      ({ product }) => isSame(product.product_type, type) && product.name.includes(keyword),
    )
    return pageOf(rows, page).map((row) => ({
      ...row,
      extra:
        progressIn(world, me(), row.product_id) ??
        streakIn(world, me(), row.product_id) ??
        reportsIn(world, me(), row.product_id) ??
        courseProgressOf(world, me(), row.product_id) ??
        row.extra,
    }))
  },
  '/user/myCertificate': (page, { me }) => {
    const { certificates } = me().has
    return { total: certificates.length, data: pageOf(certificates, page) }
  },
  '/user/myGift': (page, { me }) => pageOf(me().has.gifts, page),
  '/user/receiveGift': (sent, { me, world }) => claimGift(world, me(), sent),
  '/user/myCollectProduct': ({ type, ...page }, { user }) => {
    const favourites = user?.has.favourites.map((id) => rowOf(products, id)) ?? []
    const rows = favourites.filter(({ product_type }) => isSame(product_type, type))
    return pageOf(rows, page).map((product) => ({ id: product.id, product_type: product.product_type, product }))
  },
  '/user/editCollect': ({ product_id }, { me }) => {
    const { has } = me()
    has.favourites = toggled(has.favourites, rowOf(products, product_id).id)
  },

  '/user/myNote': ({ product_id, time_type, sort, ...page }, { me, world }) => {
    const since = time_type === 'week' ? day(-7) : time_type === 'month' ? day(-30) : ''
    const rows = me()
      .has.notes.filter((note) => isSame(note.product_id, product_id) && note.create_time >= since)
      .sort((a, b) => a.create_time.localeCompare(b.create_time) * (sort === 'asc' ? 1 : -1))
    return pageOf(rows, page).map(({ id, content, create_time, question_id, practice_id }) => {
      const question = { question: questionOf(world.library, question_id).stem }
      return { id, content, create_time, question_id, practice_id, question }
    })
  },
  '/user/deleteNote': ({ note_id }, { me }) => {
    const { notes } = me().has
    notes.splice(notes.indexOf(rowOf(notes, note_id)), 1)
  },
  '/user/myQuestionCollect': ({ product_id }, { me, world: { library } }) => {
    const rows = me().has.collectedQuestions.filter((row) => isSame(row.product_id, product_id))
    return rows.map((row) => ({
      ...row,
      title: rowOf(library.chapters, questionOf(library, row.question_id).chapter).name,
    }))
  },
}
