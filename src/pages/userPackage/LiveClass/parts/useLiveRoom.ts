import { apiLiveGetBjyToken, apiLiveGetSign, type LiveLesson } from '@/common/api/live'
import { unlessEmpty } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showToast } from '@/platform/dialogs'
import { ShownError, SilentStop } from '@/platform/errors'
import { enterBySign, playBack } from '@/platform/liveRoom'
import { loadBehindPage } from '@/platform/masked'
import { usePage } from '@/platform/pages'
import type { LessonButton } from './liveLessonAction'

/** If the key for the room can't be loaded, the room doesn't open, and the user gets no message. */
function silently(failure: unknown): never {
  throw failure instanceof ShownError ? new SilentStop() : failure
}

/** Returns a function that does what a lesson's button says. `reload` loads the lessons again. */
export function useLiveRoom(reload: () => unknown) {
  const page = usePage()

  async function enter({ type, room_id, baijiayun_user: user }: LiveLesson) {
    const answer = await apiLiveGetSign({
      room_id,
      user_name: user.nickname,
      user_number: user.bjy_user_id,
      user_role: 0,
      user_avatar: user.avatar,
      group_id: 0,
    }).catch(silently)
    const sign = unlessEmpty(answer)?.sign
    if (sign) await page.ifOnTop(() => enterBySign({ type, room_id, sign, user }))
  }

  async function watchRecording({ room_id }: LiveLesson) {
    const token = unlessEmpty(await apiLiveGetBjyToken({ room_id }).catch(silently))?.token
    if (token) await page.ifOnTop(() => playBack({ room_id, token }))
  }

  const actions: Record<LessonButton, (lesson: LiveLesson) => unknown> = {
    进入教室: enter,
    看回放: watchRecording,
    // This is intended: the button only shows this message. The server learns nothing of it.
    预约直播: () => {
      showToast('预约成功', { icon: 'success' })
      // The lesson may have begun while the user waited here. Then the button must let them in.
      void loadBehindPage(reload)
    },
  }

  return oneAtATime(async (button: LessonButton, lesson: LiveLesson) => {
    await actions[button](lesson)
  })
}
