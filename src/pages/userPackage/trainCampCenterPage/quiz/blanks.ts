export interface Blank {
  text: string
  /** The user has confirmed the answer. It is shown in the text and can't be changed. */
  isLocked: boolean
}

const asMarkup: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }
const escape = (text: string) => text.replace(/[&<>"']/g, (sign) => asMarkup[sign] ?? sign)

/**
 * Returns the quiz's rich text with the confirmed answers. In `content`, blank 1 is written as ____#1____. All blanks are
 * replaced at once, because an answer may look like another blank.
 */
export const fillBlanks = (content: string, blanks: Blank[]) =>
  content.replace(/____#([1-9]\d*)____/g, (marker, number) => {
    const blank = blanks[number - 1]
    return blank?.isLocked ? `&nbsp;${escape(blank.text)}&nbsp;` : marker
  })
