import { ref, shallowRef } from 'vue'
import { apiQuestionAiAnalysis, apiQuestionAiLikeOrDislike, type AiAnalysisResult } from '@/common/api/question'
import { useNewest } from '@/common/hooks/useNewest'
import { offerMembership } from '@/common/member/goMemberCentre'
import { hasAnswer, type QuestionItem } from '@/common/practice/entry'
import { PracticeMode } from '@/common/practice/practiceSettings'
import { userStore } from '@/common/store/user_store'
import { isValue, unlessEmpty } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal } from '@/platform/dialogs'
import { reportError, ShownError } from '@/platform/errors'
import { usePage } from '@/platform/pages'
import { testPaperStore } from '../../../store/testPaperStore'

async function isPaidMember() {
  const user = userStore()
  const isPaid = async () => isValue(unlessEmpty((await user.awaitUserInfo())?.level)?.level_type, 2)
  if (await isPaid()) return true
  // Load the record once more before the refusal: the user may have joined on another phone.
  if (user.isLogin) await user.getUserInfo({ mask: true })
  return isPaid()
}

/**
 * Asks the AI about the user's answer to a question. Only paid members can do this. In practice mode a written answer must not be
 * empty. The AI's analysis makes a written answer final.
 */
export function useAiAnalysis(question: QuestionItem, { isWritten = false } = {}) {
  const page = usePage()
  const store = testPaperStore()
  const result = shallowRef<AiAnalysisResult>()
  const isSheetOpen = ref(false)
  const isThinking = ref(false)

  const newest = useNewest()

  const owesAnswer = () =>
    store.sessionInfo.practicemode === PracticeMode.practise &&
    question.state !== 'COMPLETE' &&
    !hasAnswer(question.input) &&
    !store.isLocked(question)

  async function request(force?: 0 | 1) {
    const { id, input } = question
    const sent = { question_id: id, practice_id: store.testResId, answer: input.join(','), force }
    // Show no loading mask: the AI can take half a minute. The user can read on or go to the next question.
    const answer = unlessEmpty(await apiQuestionAiAnalysis(sent, { mask: false }))
    if (!answer) throw new ShownError('暂时无法解析，请稍后再试')
    result.value = answer
    isSheetOpen.value = true

    // If the user has written more since, they aren't done. Settling the answer would lock their text.
    if (!isWritten || question.input !== input) return
    store.complete(question)
    store.sendUnsent(question)
  }

  /** With a `force` of 1 the AI writes a new analysis. */
  const ask = oneAtATime(async (force?: 0 | 1) => {
    if (!(await isPaidMember())) return page.ifOnTop(() => offerMembership())
    if (isWritten && owesAnswer()) return showModal({ content: '请输入您的答案' })
    isThinking.value = true
    const isNewest = newest()
    await request(force).catch((error: unknown) => {
      // A user who has gone to another question would think that the error is about that one.
      if (isNewest()) reportError(error)
    })
    isThinking.value = false
  })

  const rate = oneAtATime(async (like_type: 1 | 2) => {
    await apiQuestionAiLikeOrDislike({ question_id: question.id, like_type })
    question.ai_user_like_log = like_type
  })

  return { result, isSheetOpen, isThinking, ask, rate }
}
