/** A question without an id. Its chapter adds the id. */
export interface Draft {
  /**
   * 1 single, 2 multiple, 3 true or false, 4 short answer, 5 fill-in, 6 writing, 7 essay, 8
   * indefinite choice, 9 material group.
   */
  type: number
  stem: string
  options: { k: string; c: string }[]
  /**
   * Holds option keys for choices and verdicts, one text per blank for fill-ins, a single model
   * answer for written questions, and nothing for a group.
   */
  answer: string[]
  analysis: string
  keywords?: string[]
  children?: Draft[]
  voice?: string
}

/** Each line is a paragraph. */
const rich = (text: string) =>
  text
    .split('\n')
    .map((line) => `<p>${line.trim()}</p>`)
    .join('')

/**
 * Only the stem and the analysis become paragraphs. Markup inside them is kept, so a stem can
 * contain a formula picture.
 */
const draft = (type: number, stem: string, options: Draft['options'], answer: string[], analysis: string): Draft => ({
  type,
  stem: rich(stem),
  options,
  answer,
  analysis: rich(analysis),
})

/** `keys` are the letters of the right options: 'ACD'. */
const choice = (type: number) => (stem: string, options: string[], keys: string, analysis: string) =>
  draft(
    type,
    stem,
    options.map((c, index) => ({ k: 'ABCDE'[index], c })),
    [...keys],
    analysis,
  )

/**
 * Keys come from 'ABCDE', so a question can have at most five options.
 */
export const single = choice(1)
export const multiple = choice(2)
export const indefinite = choice(8)

/**
 * All true-or-false drafts share this array, so it must not be changed through one of them.
 */
const verdicts = [
  { k: 't', c: '正确' },
  { k: 'f', c: '错误' },
]

export const trueOrFalse = (stem: string, isTrue: boolean, analysis: string) =>
  draft(3, stem, verdicts, [isTrue ? 't' : 'f'], analysis)

export const fillIn = (stem: string, blanks: string[], analysis: string) =>
  draft(
    5,
    stem,
    blanks.map((_, index) => ({ k: String(index + 1), c: '' })),
    blanks,
    `答案：${blanks.join('；')}。\n${analysis}`,
  )

/** `model` is the model answer, with its keywords in 【】. */
const written = (type: number) => (stem: string, model: string, analysis: string) => {
  // The brackets only mark keywords: '甲【乙】丙' gives the answer '甲乙丙' and the keywords ['乙'].
  const answer = model.replace(/[【】]/g, '')
  const keywords = [...model.matchAll(/【(.+?)】/g)].map(([, word]) => word)
  return { ...draft(type, stem, [], [answer], `参考答案：${answer}\n${analysis}`), keywords }
}

export const shortAnswer = written(4)
export const writing = written(6)
export const essay = written(7)

/**
 * The answers are in the children. The analysis is a plain empty string, because `rich('')` would
 * give an empty paragraph.
 */
export const group = (material: string, children: Draft[], voice?: string): Draft => ({
  type: 9,
  stem: rich(material),
  options: [],
  answer: [],
  analysis: '',
  children,
  voice,
})
