import { apiQuestionGetPreventForgetQuestions } from '@/common/api/questionBank'
import { unlessEmpty } from '@/common/utils/loose'
import { goStudyCenter, useStartActions } from './starting'

/** Starts the anti-forgetting training if the list has rows and `atLeast` questions are due. The session loads them again. */
export function useForgetStart(list: { whenLoaded(): Promise<unknown[]> }) {
  const { openTraining, sayTooFew } = useStartActions()

  return async ({ limit, atLeast }: { limit: number; atLeast: number }) => {
    const rows = await list.whenLoaded()
    const due = rows.length ? unlessEmpty(await apiQuestionGetPreventForgetQuestions({ limit })) : undefined
    if (due && due.length >= atLeast) await openTraining('preventforget')
    else await sayTooFew('当前抗遗忘题量不足，暂不支持使用抗遗忘训练功能。', goStudyCenter)
  }
}
