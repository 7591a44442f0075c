import type { Written } from '@/common/practice/choosing'
import type { QuestionItem } from '@/common/practice/entry'
import { has, type Situation } from '../../../../store/kinds'

/** The new answer. In a paper it is final once all blanks are filled. Elsewhere the user confirms it. */
export function fillBlank(
  { input, state, options = [] }: Pick<QuestionItem, 'input' | 'state' | 'options'>,
  blank: number,
  text: string,
  situation: Situation,
): Written {
  const length = Math.max(input.length, blank + 1)
  const texts = Array.from({ length }, (_, each) => (each === blank ? text : (input[each] ?? '')))
  const isFull = length === options.length && !texts.includes('')
  return { input: texts, state: isFull && (state === 'COMPLETE' || has(situation, 'paper')) ? 'COMPLETE' : 'DOING' }
}

/** Splits a text into keywords and the parts between them. Keywords that touch or overlap become one piece. */
export function markKeywords(text: string, keywords?: string) {
  const isMarked = new Array<boolean>(text.length).fill(false)
  for (const word of (keywords ?? '').split('、').filter(Boolean)) {
    for (let at = text.indexOf(word); at >= 0; at = text.indexOf(word, at + 1))
      isMarked.fill(true, at, at + word.length)
  }

  const pieces: { text: string; isKeyword: boolean }[] = []
  isMarked.forEach((isKeyword, at) => {
    if (isKeyword === isMarked[at - 1]) pieces[pieces.length - 1]!.text += text[at]
    else pieces.push({ text: text[at]!, isKeyword })
  })
  return pieces
}
