import type { SettingName } from '@/common/practice/practiceSettings'
import { goPage, goPageWithLogin, type PageParams } from '@/common/utils/goPage'
import { showModal } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import type { PagePath } from '@/routes'
import { trainingNames, type Training } from '../../store/kinds'

/** What a record has once any start page has seen it. */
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

/** The ways in which a start ends. None acts once the user has left. */
export function useEndings() {
  const page = usePage()

  /** No save has to be waited for: a session page reads the settings only after the saves before it. */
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
