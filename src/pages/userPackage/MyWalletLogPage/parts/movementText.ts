import type { Loose } from '@/common/api/records'

/** The amount of a movement. What came in stands as the server writes it. */
export function movementText(amount: Loose, yuan: string) {
  const value = Number(amount)
  return value < 0 ? `- ${yuan} ${-value}` : `${yuan} ${amount}`
}
