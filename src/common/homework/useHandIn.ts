import type { Ref } from 'vue'
import type { Maybe } from '@/common/api/records'
import type { HandIn } from '@/common/api/TrainCamp'
import { useSending } from '@/common/hooks/useSending'
import { unlessEmpty } from '@/common/utils/loose'
import { showModal } from '@/platform/dialogs'
import { TransportError } from '@/platform/http'
import { masked } from '@/platform/masked'

interface Task {
  data: Ref<{ my?: Maybe<HandIn> } | undefined>
  refresh: () => Promise<unknown>
}

/** Hands an answer in, and ends when the user has read that the server has it. */
export function useHandIn<Sent, Answer>(send: (sent: Sent) => Promise<Answer>, task: Task) {
  const sendOnce = useSending(async (answer: Sent) => {
    try {
      return await send(answer)
    } catch (failure) {
      const reloaded = task.refresh()
      if (!(failure instanceof TransportError)) throw failure
      // Only the server's word may have been lost. The task then says that the answer is there.
      await reloaded
      if (!unlessEmpty(task.data.value?.my)) throw failure
    }
  })

  return async (answer: Sent) => {
    // The mask comes at once: what the user writes from now on wouldn't go along.
    const received = await masked(sendOnce(answer), { delay: 0 })
    await showModal({ content: '提交作业成功' })
    return received
  }
}
