/** What servers of tenants send in place of a record that is missing. */
const words = [null, '', [], false]

/**
 * For `JSON.stringify`: writes what is missing as the servers of tenants do, now in one way, now in another. The way follows
 * from the record, so an errand gets the same answer each time.
 */
export function inManyWords(this: { id?: unknown }, key: string, value: unknown) {
  const choice = (Number(this.id) || 0) + key.length
  if (value === null) return words[choice % words.length]
  if (key === 'list' && Array.isArray(value) && !value.length) return null
  // the same phone number comes as a text for one user and as a number for the next
  if (key === 'mobile' && value && choice % 2) return Number(value)
  return value
}
