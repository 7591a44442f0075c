import { watch, type Ref } from 'vue'
import type { Maybe } from '@/common/api/records'
import type { HandIn } from '@/common/api/TrainCamp'
import { forgetDraft } from '@/common/hooks/useDraft'
import { useSending } from '@/common/hooks/useSending'
import { unlessEmpty } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { TransportError } from '@/platform/http'
import { loadBehindPage, masked } from '@/platform/masked'
import { pauseAll } from '@/platform/soloPlayer'

interface Task {
  data: Ref<{ my?: Maybe<HandIn> } | undefined>
  refresh: () => Promise<unknown>
}

/**
 * Returns a function that hands in an answer. It resolves when the user has closed the message that the server has received it.
 * Once the server has an answer, the phone forgets the draft.
 */
export function useHandIn<Sent, Answer>(send: (sent: Sent) => Promise<Answer>, task: Task, draftName: string) {
  const handedIn = () => unlessEmpty(task.data.value?.my)
  // The user may have handed in the answer on another phone.
  watch(handedIn, (answer) => answer && forgetDraft(draftName))

  const sendOnce = useSending(async (answer: Sent) => {
    try {
      return await send(answer)
    } catch (failure) {
      // The user reads only why the hand-in has failed, not also why this load has.
      const reloaded = loadBehindPage(task.refresh)
      if (!(failure instanceof TransportError)) throw failure
      // The server may have saved the answer, and only its reply was lost. Then the reloaded task contains the answer.
      await reloaded
      if (!handedIn()) throw failure
    }
  })

  return async (answer: Sent) => {
    // Show the mask at once, because nothing that the user types from now on would be sent.
    const received = await masked(sendOnce(answer), { delay: 0 })
    forgetDraft(draftName)
    pauseAll()
    await showModal({ content: '提交作业成功' })
    return received
  }
}
