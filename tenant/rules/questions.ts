/*
 * Builds the question record that one user receives, and the watermark for one product. The record
 * joins the stored question with the user's access to its bank, the tallies and votes of all
 * users, and this user's own marks. If a practice is passed, the answers given in it are added.
 */
import type { QuestionRecord } from '../../src/common/api/question'
import type { Loose, WatermarkRecord } from '../../src/common/api/records'
import type { Question } from '../state/library.ts'
import type { Practice } from '../state/practice.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { answerTo } from './judging.ts'
import { accessTo, materialIdOf, mayUse } from './library.ts'
import { tallyOf } from './results.ts'

/** A question as the app gets it. Within a practice, it includes the user's answer. */
export function recordOf(world: World, user: User, question: Question, practice?: Practice): QuestionRecord {
  const power = accessTo(world.library, question.bank, user)
  // Decided once, from the bank of the outer question, so its children show or hide their analysis
  // together with it.
  const mayRead = mayUse(power, user)

  function contentOf(each: Question) {
    // Without a practice, or without an answer in it, the record has no `user_answer` key at all.
    const given = practice && answerTo(each, practice.answers)
    return {
      id: each.id,
      type: each.type,
      question: each.stem,
      options: each.options,
      answer: each.answer,
      analyze: mayRead ? each.analysis : '',
      ...tallyOf(world, each),
      ...(given && { user_answer: { answer: given } }),
    }
  }

  const { id, stem, children, voice = '' } = question
  const isAbout = ({ question_id }: { question_id: number }) => question_id === id
  // Votes of all users, for the two counts. The reader's own vote is looked up separately below,
  // and is 0 if there is none.
  const votes = world.users.flatMap(({ has }) => has.aiVotes.filter(isAbout))
  return {
    ...contentOf(question),
    power,
    analyze_power: Number(mayRead),
    is_collect: Number(user.has.collectedQuestions.some(isAbout)),
    is_prvent_forget: Number(user.has.antiForgetting.some(isAbout)),
    ai_like_num: votes.filter(({ like_type }) => like_type === 1).length,
    ai_dislike_num: votes.filter(({ like_type }) => like_type === 2).length,
    ai_user_like_log: user.has.aiVotes.find(isAbout)?.like_type ?? 0,
    material_id: materialIdOf(question),
    question_voice: voice,
    ...(children && { material: stem, children: children.map(contentOf) }),
  }
}

/** The watermark contains the reader's id. So a screenshot shows who has passed it on. */
export function watermarkOf({ library, settings }: World, product?: Loose, reader?: User): WatermarkRecord {
  if (!library.watermarked.includes(Number(product))) return { open_watermark: 0, watermark_text: '' }
  // Without a reader, `trim` removes the space that is left after the app name.
  return { open_watermark: 1, watermark_text: `${settings.appname} ${reader?.record.id ?? ''}`.trim() }
}
