/**
 * Returns the next step that brings the browser's history from `shown` to `wanted`: a number for `history.go()`, "replace" to change the
 * current entry, "add" to put a new entry on top, or "done". All lists have the addresses of pages, the lowest one first.
 * @param shown The pages of the current history entry.
 * @param ahead After "back", the pages of the entry that the user has left. Usually, that entry still exists.
 */
export function nextStep(shown: string[], wanted: string[], ahead: string[] = []): number | 'replace' | 'add' | 'done' {
  const firstWrong = shown.findIndex((url, i) => url !== wanted[i])
  const kept = firstWrong < 0 ? shown.length : firstWrong
  const wrong = shown.length - kept
  const missing = wanted.length - kept
  if (wrong === 1 && missing) return 'replace'
  if (wrong) return -wrong
  if (!missing) return 'done'
  // If the page has stayed open, for example because "back" has closed a sheet, go forward to its entry. If we added a new one without a
  // tap, the browser's next "back" would skip all our entries, and leave the app.
  const isAhead = wanted.every((url, i) => url === ahead[i])
  return isAhead ? missing : 'add'
}
