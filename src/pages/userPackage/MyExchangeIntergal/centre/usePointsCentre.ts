import { onScopeDispose } from 'vue'
import {
  apiIntegralCenterIndex,
  apiIntegralCenterReceive,
  apiIntegralCenterSign,
  apiIntegralCenterSignNotice,
  type IntegralCenterInfo,
  type IntegralTask,
} from '@/common/api/IntegralCenter'
import { useRequest } from '@/common/hooks/useRequest'
import { onUserChange } from '@/common/store/onUserChange'
import { userStore } from '@/common/store/user_store'
import { isOne, listOf, sameId } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showToast } from '@/platform/dialogs'
import { unseen } from '@/platform/errors'
import { onPageShow, usePage } from '@/platform/pages'

/** How long a visitor looks around before he is told that he isn't signed in, in milliseconds. */
const visitorsPeace = 1500

/** The user's points, and what earns him more. Who opens the page is signed in for the day by that alone. */
export function usePointsCentre() {
  const user = userStore()
  const page = usePage()

  /** How often the server has been changed from here. */
  let changes = 0

  /** An answer from before a change would undo it on the screen, or sign in a second time: it is asked for anew. */
  async function load(): Promise<IntegralCenterInfo> {
    const known = changes
    const info = await apiIntegralCenterIndex()
    return known === changes ? info : load()
  }

  const centre = useRequest(load, {
    auto: false,
    tellsFailure: true,
    successCallBack: (info) => isOne(info?.sign_info?.anto_sign) && signIn(),
  })
  const reload = () => page.ifOnTop(centre.refresh)

  async function showEarned(message: string) {
    showToast(message, { icon: 'success' })
    void unseen(user.getUserInfo())
    await reload()
  }

  // the load that follows belongs to it, so that no answer makes it start over
  const signIn = oneAtATime(async () => {
    await apiIntegralCenterSign()
    changes++
    await showEarned('签到成功')
  })

  async function claim(task: IntegralTask) {
    await apiIntegralCenterReceive({ task_id: task.id })
    changes++
    // it is paid, whatever becomes of the load
    const { task_once, task_daily } = centre.data.value ?? {}
    for (const each of [...listOf(task_once), ...listOf(task_daily)]) if (sameId(each.id, task.id)) each.is_revieve = 1
    await showEarned('积分领取成功')
  }

  async function switchReminder() {
    const isOn = await apiIntegralCenterSignNotice()
    changes++
    if (centre.data.value) centre.data.value.integral_sign_notice = isOn
  }

  onPageShow(() => user.isLogin && centre.refresh())

  let timer: ReturnType<typeof setTimeout> | undefined
  function begin() {
    centre.clear()
    clearTimeout(timer)
    if (!user.isLogin) timer = setTimeout(reload, visitorsPeace)
  }
  begin()
  onUserChange(begin)
  onScopeDispose(() => clearTimeout(timer))

  return { centre, claim, switchReminder }
}
