/** The values that tenants' servers send for a missing record. */
const emptyValues = [null, '', [], false]

/** The names of the fields that contain a code. */
const codeNames = /(^|_)(status|type|way|mode|power)$/

/**
 * A replacer for `JSON.stringify`. Tenants' servers write a missing record in several ways, and the app must understand
 * all of them. The record's id decides which one is used, so that a test gets the same answer each time.
 */
export function looseReplacer(this: { id?: unknown; msg?: unknown }, key: string, value: unknown) {
  const choice = (Number(this.id) || 0) + key.length
  if (value === null) return emptyValues[choice % emptyValues.length]
  if (key === 'list' && Array.isArray(value) && !value.length) return null
  // Some users' phone numbers are sent as strings, others' as numbers.
  if (key === 'mobile' && value && choice % 2) return Number(value)
  // Tenants' servers may send the code 4 as "4". So the demo does, too: a page that compares it with `===` fails here, and not only at a
  // tenant. The `status` beside `msg` is the answer's own, and always a number.
  if (typeof value === 'number' && codeNames.test(key) && !('msg' in this)) return String(value)
  return value
}
