// Sweden writes dates as this server does

/** A day counted from today: 2025-03-05. */
export const day = (offset = 0) => new Date(Date.now() + offset * 86_400_000).toLocaleDateString('sv')

/** The present moment: 2025-03-05 09:30:00. */
export const now = () => new Date().toLocaleString('sv')
