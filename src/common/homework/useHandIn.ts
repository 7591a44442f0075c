import { useSending } from '@/common/hooks/useSending'
import { showModal } from '@/platform/dialogs'
import { masked } from '@/platform/masked'

/** Hands an answer in, and ends when the user has read that it is there. */
export function useHandIn<Sent, Answer>(
  send: (sent: Sent) => Promise<Answer>,
  homework: { refresh: () => Promise<unknown> },
) {
  const sendOnce = useSending(send)

  return async (answer: Sent) => {
    try {
      // what is written from now on wouldn't go along
      const received = await masked(sendOnce(answer), { delay: 0 })
      await showModal({ content: '提交作业成功' })
      return received
    } catch (failure) {
      // the server may have it all the same, when only its word was lost on the way
      void homework.refresh()
      throw failure
    }
  }
}
