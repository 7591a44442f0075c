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
import { onPageHide, onPageShow, usePage } from '@/platform/pages'

/** After this many milliseconds, a visitor is told that they aren't signed in. */
const visitorDelay = 1500

/** The user's points, and the tasks that earn more. Opening the page is enough for the daily sign-in. */
export function usePointsCentre() {
  const user = userStore()
  const page = usePage()

  /** Counts the changes that this page has made on the server. */
  let changes = 0

  /** Loads again if the server was changed during the load. The old answer would hide the change, or start a second sign-in. */
  async function load(): Promise<IntegralCenterInfo> {
    const known = changes
    const info = await apiIntegralCenterIndex()
    return known === changes ? info : load()
  }

  const centre = useRequest(load, {
    auto: false,
    tellsFailure: true,
    tellsVisitors: true,
    successCallBack: (info) => isOne(info?.sign_info?.anto_sign) && !hasFailed && signIn(),
  })
  const reload = () => page.ifOnTop(centre.refresh)

  async function showEarned(message: string) {
    showToast(message, { icon: 'success' })
    void unseen(user.getUserInfo())
    await reload()
  }

  /** The daily sign-in has failed. A reload must not try it again, or the user would see the message again and again. */
  let hasFailed = false
  onPageHide(() => (hasFailed = false))

  // Includes the reload after the sign-in, so that its answer can't start another sign-in.
  const signIn = oneAtATime(async () => {
    await apiIntegralCenterSign().catch((failure: unknown) => {
      hasFailed = true
      throw failure
    })
    changes++
    await showEarned('签到成功')
  })

  async function claim(task: IntegralTask) {
    await apiIntegralCenterReceive({ task_id: task.id })
    changes++
    // The user has the points, even if the reload fails.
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
    // This is intended: the load fails, and the visitor reads "登录异常".
    if (!user.isLogin) timer = setTimeout(reload, visitorDelay)
  }
  begin()
  onUserChange(begin)
  onScopeDispose(() => clearTimeout(timer))

  return { centre, claim, switchReminder }
}
