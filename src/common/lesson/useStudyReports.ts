import { onScopeDispose, watch } from 'vue'
import type { Loose } from '@/common/api/records'
import { asNumber } from '@/common/utils/loose'
import { unseen } from '@/platform/errors'
import { onPageUnload } from '@/platform/pages'

interface Lesson {
  id: Loose
  /** The second at which the user left it. */
  last_time?: Loose
}

interface Options {
  /** Reports after five seconds from where he left it. Otherwise the very first second beyond the fifth is news. */
  countsFromPlace?: boolean
}

export type StudyReports = ReturnType<typeof useStudyReports>

/** How much further a lesson has to be, in seconds, before it is worth a report. */
const step = 5

/**
 * Tells the server how far a lesson has been studied: while it plays, at its end, and when its player goes. The player says
 * where it is. It may be given another lesson; the one that is left then isn't reported once more.
 */
export function useStudyReports(
  lesson: () => Lesson,
  report: (id: Loose, second: number) => Promise<unknown>,
  { countsFromPlace }: Options = {},
) {
  const place = () => Math.trunc(asNumber(lesson().last_time))

  // who opens a lesson and leaves it unplayed keeps his place
  let second = place()
  let reported = countsFromPlace ? second : 0
  let hasBegun = false

  const send = () => unseen(report(lesson().id, second))

  watch(
    () => lesson().id,
    () => {
      second = place()
      reported = 0
      hasBegun = false
    },
    { flush: 'sync' },
  )

  function heard(position: number) {
    second = Math.trunc(position)
    // what was studied to its end begins anew, before the place where he left it
    if (!hasBegun) reported = Math.min(reported, second)
    hasBegun = true
    if (second - reported < step) return
    reported = second
    void send()
  }

  /** It stands there: he has paused it, or looked for a place. */
  function wound(position: number) {
    second = Math.trunc(position)
  }

  function ended(position: number) {
    second = Math.trunc(position)
    void send()
  }

  let isClosed = false
  function close() {
    if (!isClosed) void send()
    isClosed = true
  }
  // the page below asks how far he is as soon as it is uncovered
  onPageUnload(close)
  onScopeDispose(close)

  return { heard, wound, ended }
}
