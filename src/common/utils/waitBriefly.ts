/** Waits until the work has ended, but for three seconds at most. The work then goes on. */
export const waitBriefly = (work?: Promise<unknown>) =>
  Promise.race([work, new Promise((resolve) => setTimeout(resolve, 3000))])
