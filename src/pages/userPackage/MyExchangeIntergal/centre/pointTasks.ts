import type { IntegralTask } from '@/common/api/IntegralCenter'
import type { Loose } from '@/common/api/records'
import { isOne, isValue } from '@/common/utils/loose'
import type { PagePath } from '@/routes'

/** The user's next step for a task: do it, or claim the points. "done" if they have claimed them. */
export function stepOf({ can_revieve, is_revieve }: Pick<IntegralTask, 'can_revieve' | 'is_revieve'>) {
  if (!isValue(is_revieve, 0)) return 'done'
  return isOne(can_revieve) ? 'claim' : 'do'
}

/** Where the user does a task: on the home page, by scanning a code, or on another page. */
export type TaskDestination = 'home' | 'code' | PagePath

const sources: Record<number, { icon?: string; destination: TaskDestination } | undefined> = {
  20: { icon: '02', destination: 'home' },
  21: { icon: '01', destination: '/pages/userPackage/MyUserInfo/MyUserInfo' },
  23: { destination: '/pages/userPackage/MyStudyPage/MyStudyPage' },
  24: { destination: '/pages/userPackage/MyQuestionListPage/MyQuestionListPage' },
  25: { icon: '06', destination: 'code' },
  26: { icon: '07', destination: 'code' },
  27: { icon: '08', destination: 'code' },
  28: { destination: '/pages/userPackage/MyStudyPage/MyClockPage' },
}

export const destinationOf = (source: Loose): TaskDestination => sources[Number(source)]?.destination ?? 'home'

/** The number in the file name of a task's icon. Undefined if the task has no icon. */
export const iconOf = (source: Loose) => sources[Number(source)]?.icon
