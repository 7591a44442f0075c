import type { Loose } from '@/common/api/records'

/** The amount of an entry. A positive amount is shown exactly as the server sends it. */
export function movementText(amount: Loose, yuan: string) {
  const value = Number(amount)
  return value < 0 ? `- ${yuan} ${-value}` : `${yuan} ${amount}`
}
