import { showModal } from '@/platform/dialogs'

/** Resolves to true if the user wants to buy a paper that is sold alone. */
export const offerPaper = (confirmColor?: string) =>
  showModal({
    title: '请先购买试卷',
    content: '该试卷需要单独购买才可以学习哦',
    cancel: true,
    confirmText: '购买试卷',
    confirmColor,
  })
