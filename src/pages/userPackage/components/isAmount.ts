/** Whether a text is an amount as people write one. Of 1e3, 1,000 or １０００ nobody knows what the server would make. */
export const isAmount = (typed: string) => /^(\d+\.?\d*|\.\d+)$/.test(typed)
