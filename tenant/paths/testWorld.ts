import { beforeEach } from 'vitest'
import { findByMobile, signIn } from '../rules/accounts.ts'
import type { KindName } from '../seeds/kinds.ts'
import { createWorld } from '../seeds/world.ts'
import type { World } from '../state/world.ts'
import { answer } from './answer.ts'

/** Shared by the unit tests of the paths: a new world for each test, and the users who send requests. */

export let world: World

export function renewWorld(kind: KindName = 'shop') {
  world = createWorld(kind)
}

beforeEach(() => renewWorld())

/** Sends requests as this user, or signed out. Returns the data, or throws the message of a refusal. */
const as =
  (mobile?: string) =>
  async (path: string, sent: object = {}) => {
    const token = mobile && signIn(findByMobile(world, mobile)!).token
    const { status, msg, data } = await answer(world, path, sent, token)
    if (status !== 200) throw new Error(msg)
    // each test knows what its path answers
    // eslint-disable-next-line @typescript-eslint/no-explicit-any
    return data as any
  }

/** The demo user of the seeds, who owns something of every kind. */
export const owner = as('13800000001')
/** Owns nothing. */
export const newcomer = as('13800000002')
export const unpaidMember = as('13800000003')
export const visitor = as()

/** Begins a practice, by default as a user who hasn't done anything yet. */
export async function start(sent: object, user = newcomer) {
  const practice_id = await user('/question/createPractice', sent)
  return {
    practice_id,
    give: (question_id: number, ...answer: unknown[]) => user('/question/answer', { practice_id, question_id, answer }),
    submit: () => user('/question/submit', { practice_id }),
    result: () => user('/question/getAnswerResult', { practice_id }),
  }
}
