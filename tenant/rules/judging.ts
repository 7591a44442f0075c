import type { AiAnalysisResult } from '../../src/common/api/question'
import type { Question } from '../state/library.ts'
import type { Practice } from '../state/practice.ts'
import { isChoice } from './library.ts'

type Answers = Practice['answers']

/** A written answer is right, and an exam is passed, with this share of the points. */
export const passMark = 0.6

const keywordsIn = (text: string, keywords: string[]) => keywords.filter((word) => text.includes(word))

/** The share of a question's points that the answers earn. Only written answers and material groups can earn a part. */
export function shareOf(question: Question, answers: Answers): number {
  const { id, answer, keywords, children, leans } = question
  const given = answers.get(id) ?? []
  // a question of an assessment has no wrong answers
  if (leans) return Number(given.length > 0)
  if (children) return children.reduce((sum, child) => sum + shareOf(child, answers), 0) / children.length
  if (keywords) return keywordsIn(given.join(), keywords).length / keywords.length
  if (isChoice(question)) return Number(given.length === answer.length && answer.every((key) => given.includes(key)))
  return Number(answer.every((text, blank) => given[blank]?.trim() === text))
}

export const isRight = (question: Question, answers: Answers): boolean =>
  question.children?.every((child) => isRight(child, answers)) ?? shareOf(question, answers) >= passMark

/** The answer to a question. For a material group it is [1] when all its questions are answered. */
export function answerTo({ id, children }: Question, answers: Answers) {
  if (children) return children.every((child) => answers.has(child.id)) ? [1] : undefined
  return answers.get(id)
}

export const isWrong = (question: Question, answers: Answers) =>
  !!answerTo(question, answers) && !isRight(question, answers)

const aiPoints = 10

/** Imitates the AI that comments on an answer. `text` has the parts of the answer, joined by commas. */
export function aiAnalysisOf(question: Question, text: string): AiAnalysisResult {
  const { id, keywords, analysis } = question
  const ungraded = (verdict = '') => ({ analyze: verdict + analysis, keyword: '', point: 0, total_point: 0 })
  if (!text.trim()) return ungraded()
  if (!keywords) {
    const right = isRight(question, new Map([[id, text.split(',')]]))
    return ungraded(right ? '<p>回答正确，再巩固一下考点。</p>' : '<p>这道题答错了，对照考点再想一想。</p>')
  }

  const found = keywordsIn(text, keywords)
  const missed = keywords.filter((word) => !found.includes(word))
  const remarks = [
    found.length ? `你答到了这些要点：${found.join('、')}。` : '你的回答还没有涉及得分要点。',
    missed.length ? `还应写到：${missed.join('、')}。` : '要点齐全。',
  ]
  return {
    analyze: `<p>${remarks.join('')}</p>${analysis}`,
    keyword: found.join('、'),
    point: Math.round((found.length / keywords.length) * aiPoints),
    total_point: aiPoints,
  }
}
