import type { LiveLesson } from '@/common/api/live'
import { isOne, isValue } from '@/common/utils/loose'

export type LessonButton = '进入教室' | '预约直播' | '看回放'

/** The button of a live lesson, or a text that says why there is no button. */
type LiveLessonAction = { button: LessonButton } | { label: string }

type State = Pick<
  LiveLesson,
  'is_join' | 'live_status' | 'live_status_str' | 'playback_status' | 'playback_status_str' | 'class_status'
>

/**
 * A lesson that is over can have a recording even if its broadcast is still open (`live_status` 1). In the group of current
 * lessons (`isNow`), it has one only while `class_status` is 0.
 */
function mayHaveRecording({ live_status, class_status }: State, isNow: boolean) {
  if (isValue(live_status, 2)) return true
  return isOne(live_status) && (!isNow || isValue(class_status, 0))
}

export function liveLessonAction(lesson: State, { isNow = false } = {}): LiveLessonAction | undefined {
  if (isOne(lesson.is_join)) return { button: '进入教室' }
  if (isValue(lesson.is_join, 0)) return { button: '预约直播' }
  if (!(Number(lesson.is_join) < 0)) return undefined
  if (!mayHaveRecording(lesson, isNow)) return { label: lesson.live_status_str }
  return isValue(lesson.playback_status, 100) ? { button: '看回放' } : { label: lesson.playback_status_str }
}
