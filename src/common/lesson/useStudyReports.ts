import { nextTick, onScopeDispose, watch } from 'vue'
import type { Loose } from '@/common/api/records'
import { isVisitorsLoad } from '@/common/store/lapses'
import { userStore } from '@/common/store/user_store'
import { asNumber } from '@/common/utils/loose'
import { waitBriefly } from '@/common/utils/waitBriefly'
import { unseen } from '@/platform/errors'
import { onPageUnload } from '@/platform/pages'

interface Lesson {
  id: Loose
  /** The second at which the user stopped the last time. */
  last_time?: Loose
  /** When the app asked for the lesson. `useLesson` adds it. */
  askedAt?: number
}

interface Options {
  /**
   * Sends the first report five seconds after the position where the user stopped. Otherwise it is sent at once, if that position
   * is at least five seconds from the start. This is only for the lesson with which the player opens.
   */
  countsFromPlace?: boolean
}

export type StudyReports = ReturnType<typeof useStudyReports>

let latestReport: Promise<unknown> | undefined

/** Settles when the latest report has succeeded or failed. Wait for it before you load how far the user has studied. */
export const studyReported = () => latestReport

/**
 * Reports a lesson that has no player. A course continues with the lesson that is reported last. So this waits for the last report
 * of the player that closes now.
 */
export async function reportAfterPlayer(report: () => Promise<unknown>) {
  const user = userStore()
  const { visit } = user
  // The player closes when the page is drawn again.
  await nextTick()
  const sending = waitBriefly(latestReport).then(() => user.visit === visit && report())
  latestReport = unseen(sending)
  await sending
}

/** The lesson must have played this many seconds since the last report before the next one is sent. */
const step = 5

/**
 * Tells the server how far the user has studied a lesson: while it plays, at its end, and when the player closes. The player
 * reports its position. If it gets another lesson, there is no last report for the old one, which is intended.
 */
export function useStudyReports(
  lesson: () => Lesson,
  report: (id: Loose, second: number) => Promise<unknown>,
  { countsFromPlace }: Options = {},
) {
  const place = () => Math.trunc(asNumber(lesson().last_time))

  // If the user closes the lesson without playing it, report the saved position again.
  let second = place()
  let reported = countsFromPlace ? second : 0
  let hasBegun = false

  // Somebody else may sign in above this lesson. A report would then replace their own position in it.
  const user = userStore()
  const { visit } = user
  /** The server has sent the lesson as to a visitor, without the place where the user stopped. */
  const lacksPlace = () => isVisitorsLoad(lesson().askedAt ?? 0)
  const send = () => user.visit === visit && !lacksPlace() && (latestReport = unseen(report(lesson().id, second)))

  watch(
    () => lesson().id,
    () => {
      second = place()
      reported = 0
      hasBegun = false
    },
    { flush: 'sync' },
  )

  function played(position: number) {
    second = Math.trunc(position)
    // A lesson that was studied to its end starts from the beginning, so its position is lower than the saved one.
    if (!hasBegun) reported = Math.min(reported, second)
    hasBegun = true
    if (second - reported < step) return
    reported = second
    void send()
  }

  /** The user has paused the lesson, or moved the slider during a pause. */
  function moved(position: number) {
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
  // Send the last report before the page below is shown again. That page waits for the report, and then loads the user's progress.
  onPageUnload(close)
  onScopeDispose(close)

  return { played, moved, ended }
}
