import type { Loose } from '@/common/api/records'

/** The amount of an entry, with as many decimals as the server sends. */
export const movementText = (amount: Loose, yuan: string) =>
  Number(amount) < 0 ? `- ${yuan} ${String(amount).slice(1)}` : `${yuan} ${amount}`
