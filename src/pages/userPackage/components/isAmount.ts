/** Whether a text is a plain amount. The server might misread amounts such as 1e3, 1,000 or １０００. */
export const isAmount = (typed: string) => /^(\d+\.?\d*|\.\d+)$/.test(typed)
