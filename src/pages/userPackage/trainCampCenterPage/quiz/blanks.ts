export interface Blank {
  text: string
  /** Confirmed: it stands in the text and can't be changed any more. */
  isLocked: boolean
}

const asMarkup: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' }
const escape = (text: string) => text.replace(/[&<>"']/g, (sign) => asMarkup[sign] ?? sign)

/**
 * The quiz's rich text with the confirmed answers in it. Blank 1 stands there as ____#1____. All are filled at once, as
 * an answer may read like another blank.
 */
export const fillBlanks = (content: string, blanks: Blank[]) =>
  content.replace(/____#([1-9]\d*)____/g, (marker, number) => {
    const blank = blanks[number - 1]
    return blank?.isLocked ? `&nbsp;${escape(blank.text)}&nbsp;` : marker
  })
