/*
 * Tests the life of an account: signing in by password or code, changing the password, binding a
 * number, merging, cancelling and staff access. Requests go straight to answer with a world and an
 * optional token, and the replies are checked by their status instead of by thrown errors. Every
 * test gets a fresh world, so codes and accounts do not leak from one to the next.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import type { CodePurpose } from '../../src/common/api/login'
import { createWorld } from '../seeds/world.ts'
import type { World } from '../state/world.ts'
import { answer } from './answer.ts'

const owner = '13800000001'
const newcomer = '13800000002'
const stranger = '13900000000'
const password = 'daoyou888'
const refused = { status: 400 }
const done = { status: 200 }

let world: World
/**
 * Reads world at the time of the call, so a test can put another world in its place and still use
 * the helpers.
 */
const ask = (path: string, sent: object, token?: string) => answer(world, path, sent, token)

async function codeFor(mobile: string, scene: CodePurpose) {
  await ask('/login/sendCode', { mobile, scene })
  // The code is taken from the world's messages, where the one for a number is kept under that
  // number.
  return world.messages.get(mobile)!.code
}

const byPassword = (mobile: string, password: string) =>
  ask('/login/appLogin', { mobile, password, yzcode: '', login_type: 'PWD' })
/**
 * Both ways of signing in use the same path. The login_type tells them apart, and the unused field
 * is sent empty.
 */
const byCode = (mobile: string, yzcode: string) =>
  ask('/login/appLogin', { mobile, password: '', yzcode, login_type: 'CAPTCHA' })
const tokenOf = async (signIn: ReturnType<typeof ask>) => ((await signIn).data as { token: string }).token

beforeEach(() => {
  // Set before the world is made, so that a test can move the clock past a code's expiry without
  // waiting.
  vi.useFakeTimers()
  vi.spyOn(console, 'info').mockImplementation(() => {})
  world = createWorld('shop')
})
afterEach(() => void vi.useRealTimers())

it('accepts a code once, within five minutes, for its own number and purpose', async () => {
  const code = await codeFor(newcomer, 'LOGIN')
  // The wrong number and the wrong purpose are tried before the right use, which also shows that a
  // refused try does not use the code up.
  expect(await byCode(owner, code)).toMatchObject(refused)
  const reset = { mobile: newcomer, yzcode: code, password, repassword: password }
  expect(await ask('/user/forgetPwd', reset)).toMatchObject(refused)
  expect(await byCode(newcomer, code)).toMatchObject(done)
  expect(await byCode(newcomer, code)).toMatchObject(refused)

  const late = await codeFor(newcomer, 'LOGIN')
  // One millisecond beyond the five minutes: 300,001 in all.
  vi.advanceTimersByTime(5 * 60_000 + 1)
  expect(await byCode(newcomer, late)).toMatchObject(refused)
})

it('creates an account for an unknown number only with a code', async () => {
  // Without a code an unknown number is refused, so no account comes from a password attempt.
  expect(await byPassword(stranger, '')).toMatchObject(refused)
  const token = await tokenOf(byCode(stranger, await codeFor(stranger, 'LOGIN')))
  expect(await ask('/user/personalTalentData', {}, token)).toMatchObject({ data: { mobile: stranger } })
})

it('allows one change of the password after a code to the account’s own phone', async () => {
  const change = { password: 'new-word-1', repassword: 'new-word-1' }
  const token = await tokenOf(byPassword(owner, password))
  // A valid token is not enough: the code to the phone has to be confirmed first.
  expect(await ask('/user/resetPwd', change, token)).toMatchObject(refused)

  await ask('/user/sendCode', {}, token)
  await ask('/user/checkResetPwdCode', { code: world.messages.get(owner)!.code }, token)
  expect(await ask('/user/resetPwd', change, token)).toMatchObject(done)
  // The change also ends the token it was made with, so the user has to sign in again.
  expect(await ask('/user/personalTalentData', {}, token)).toMatchObject({ status: 430 })
  expect(await byPassword(owner, password)).toMatchObject(refused)

  const later = await tokenOf(byPassword(owner, change.password))
  // The confirmed code covered one change, so a new sign-in does not allow a second.
  expect(await ask('/user/resetPwd', change, later)).toMatchObject(refused)
})

it('binds a free number at once', async () => {
  const token = await tokenOf(ask('/login/byCode', { code: 'chat-1' }))
  const fields = { mobile: stranger, yzcode: await codeFor(stranger, 'BIND'), type: 'check' }
  // A reply of 2 means that the number was free and is now bound, although the request was just a
  // check.
  expect(await ask('/user/bindMobile', fields, token)).toMatchObject({ data: 2 })
  expect(await ask('/user/personalTalentData', {}, token)).toMatchObject({ data: { mobile: stranger } })
})

it('merges with the account that has the number, but only after the user has agreed', async () => {
  const token = await tokenOf(ask('/login/byCode', { code: 'chat-1' }))
  // Gives the chat account a bank of its own, so that the merge has something to move.
  await ask('/user/markingCode', { code: 'DAOYOU502' }, token)
  const fields = { mobile: newcomer, yzcode: await codeFor(newcomer, 'BIND') }
  const banksOf = async (token: string) => (await ask('/user/myProduct', { type: 5 }, token)).data
  const older = await tokenOf(byPassword(newcomer, password))

  // A reply of 1 means that another account has the number. Nothing has moved yet, as the older
  // account's empty list shows.
  expect(await ask('/user/bindMobile', { ...fields, type: 'check' }, token)).toMatchObject({ data: 1 })
  expect(await banksOf(older)).toEqual([])

  expect(await ask('/user/bindMobile', { ...fields, type: 'bind' }, token)).toMatchObject(done)
  // The tokens of both accounts and a new chat sign-in must all lead to the one merged account.
  for (const each of [older, token, await tokenOf(ask('/login/byCode', { code: 'chat-1' }))]) {
    expect(await banksOf(each)).toMatchObject([{ product_id: 502 }])
    expect(await ask('/user/personalTalentData', {}, each)).toMatchObject({ data: { mobile: newcomer } })
  }
})

it('deletes a cancelled account and its tokens, and frees its number', async () => {
  const token = await tokenOf(byPassword(newcomer, password))
  await ask('/login/logoff', {}, token)
  expect(await ask('/user/personalTalentData', {}, token)).toMatchObject({ status: 430 })
  expect(await byPassword(newcomer, password)).toMatchObject(refused)
  // The freed number can sign in again with a code, the way an unknown number does.
  expect(await byCode(newcomer, await codeFor(newcomer, 'LOGIN'))).toMatchObject(done)
})

it('lets only staff sign in to a college as staff', async () => {
  // Takes the place of the shop world from beforeEach. Both people send the same password, so the
  // number is all that differs.
  world = createWorld('college')
  const enter = (mobile: string) => ask('/login/collegeLogin', { mobile, password, yzcode: '', type: 1 })
  expect(await enter(owner)).toMatchObject({ data: { user_table: 'cvn_work_weixin_department_user' } })
  expect(await enter(newcomer)).toMatchObject(refused)
})

it('shows an order only to its owner', async () => {
  const token = await tokenOf(byPassword(newcomer, password))
  // Without a token the answer is 430, the same as for an ended one. With another user's token it
  // is 400.
  expect(await ask('/user/orderDetail', { id: 7013 })).toMatchObject({ status: 430 })
  expect(await ask('/user/orderDetail', { id: 7013 }, token)).toMatchObject(refused)
})
