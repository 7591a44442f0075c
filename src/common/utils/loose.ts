/** The server writes the same code as 1 here and as "1" there, and leaves fields out. These read either. */

export const isValue = (value: unknown, code: number) => value !== '' && value !== null && Number(value) === code

/** A switch or a flag that is on. */
export const isOne = (value: unknown) => isValue(value, 1)

export const aboveZero = (value: unknown) => Number(value) > 0

/** Costs nothing. A price that the server leaves out isn't known to be free. */
export const isFreePrice = (price: unknown) => unlessEmpty(price) !== undefined && !aboveZero(price)

/** A number, 0 for whatever is none. */
export const asNumber = (value: unknown) => Number(value) || 0

/** The row that a table has for a code of the server: a record by its keys, an array by its positions. */
export const atCode = <Row>(table: { [code: number]: Row | undefined }, code: unknown) =>
  code === '' || code === null ? undefined : table[Number(code)]

/** The same id, however each side writes it. Two missing ids are nobody's. */
export const sameId = (a: unknown, b: unknown) => a !== undefined && a !== null && String(a) === String(b)

/** The rows of what should be a list, without holes. */
export const listOf = <Row>(rows?: (Row | null | undefined)[] | null | '' | false) =>
  Array.isArray(rows) ? rows.filter((row): row is Row => !!row) : []

/**
 * An answer, or undefined where it says "nothing". The server has many words for that, whatever the path's type
 * promises: null, false, "", [] for a missing record, {} for a list without rows.
 */
export function unlessEmpty<Answer>(answer: Answer) {
  const isEmpty = typeof answer === 'object' ? !Object.keys(answer ?? {}).length : !answer && answer !== 0
  return isEmpty ? undefined : (answer as Exclude<Answer, null | false | '' | []>)
}
