import type { QuestionRecord } from '@/common/api/question'
import { optionHtml } from '@/common/practice/optionHtml'
import { listOf } from '@/common/utils/loose'

/** How long a question waits for its pictures, in milliseconds. */
const patience = 1000

const addressesIn = ({ question, material, options, children }: QuestionRecord): string[] => {
  const texts = [question, material, ...listOf(options).map(({ c }) => optionHtml(String(c ?? '')))].join('')
  const pictures = texts.matchAll(/<img(?:[^>"]|"[^"]*")*?\ssrc="([^"]+)"/gi)
  return [...[...pictures].map(([, address]) => address!), ...(children ?? []).flatMap(addressesIn)]
}

function load(address: string) {
  return new Promise((resolve) => {
    const picture = new Image()
    picture.onload = picture.onerror = resolve
    picture.src = address
  })
}

/**
 * Loads the pictures of a question before it is shown. If they came later, they would move the options away from under the user's
 * finger.
 */
export function loadPictures(record: QuestionRecord) {
  const loads = addressesIn(record).map(load)
  return loads.length && Promise.race([Promise.all(loads), new Promise((resolve) => setTimeout(resolve, patience))])
}
