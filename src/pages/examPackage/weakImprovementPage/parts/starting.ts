import type { SettingName } from '@/common/practice/practiceSettings'
import { goPage, goPageWithLogin, type PageParams } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import type { PagePath } from '@/routes'
import { trainingNames, type Training } from '../../store/kinds'

/** Each start page adds these settings to the user's record if they are missing. */
export const trainingSettings: SettingName[] = [
  'forgetPracticeNum',
  'forgetPracticemode',
  'weakPracticeNum',
  'weakPracticemode',
  'mindPracticeNum',
  'mindPracticemode',
]

export const goStudyCenter = () =>
  goPage({ url: '/pages/mainPackage/StudyCenterPage/StudyCenterPage', type: 'reLaunch' })

/** What can happen when the user taps the start button. Nothing happens if they have left the page. */
export function useStartActions() {
  const page = usePage()

  /** Don't wait for changed settings to be saved: the session page loads the settings after that. */
  const openSession = async (url: PagePath, params: PageParams) =>
    page.ifOnTop(() => goPageWithLogin({ url, params: { ...params, chooseQindex: 0 } }))

  const openTraining = (practice_type: Training, params?: PageParams) =>
    openSession('/pages/examPackage/examCenterPage/forgetPracticePage', {
      title: trainingNames[practice_type],
      practice_type,
      ...params,
    })

  async function sayTooFew(content: string, goPractise: () => Promise<unknown>) {
    const modal = { title: '温馨提示', content, cancel: true, cancelText: '我知道了', confirmText: '去刷题' }
    if (await page.ifOnTop(() => showModal(modal))) await page.ifOnTop(goPractise)
  }

  return { openSession, openTraining, sayTooFew }
}
