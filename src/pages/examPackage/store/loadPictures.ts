import type { QuestionRecord } from '@/common/api/question'
import { optionHtml } from '@/common/practice/optionHtml'
import { listOf } from '@/common/utils/loose'
import { loadPicture } from '@/platform/loadPicture'

/** How long a question waits for its pictures, in milliseconds. */
const patience = 1000

const addressesIn = ({ question, material, options, children }: QuestionRecord): string[] => {
  const texts = [question, material, ...listOf(options).map(({ c }) => optionHtml(String(c ?? '')))].join('')
  const pictures = texts.matchAll(/<img(?:[^>"]|"[^"]*")*?\ssrc="([^"]+)"/gi)
  return [...[...pictures].map(([, address]) => address!), ...(children ?? []).flatMap(addressesIn)]
}

/**
 * Loads the pictures of a question before it is shown. If they came later, they would move the options away from under the user's
 * finger.
 */
export function loadPictures(record: QuestionRecord) {
  const loads = addressesIn(record).map((address) => loadPicture(address).catch(() => {}))
  return loads.length && Promise.race([Promise.all(loads), new Promise((resolve) => setTimeout(resolve, patience))])
}
