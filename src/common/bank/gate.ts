import { AccessCode, apiQuestionIsGoOpenLevel, PrivilegeCode } from '@/common/api/questionBank'
import type { Loose } from '@/common/api/records'
import { offerMembership } from '@/common/member/goMemberCentre'
import { goPageWithShareId } from '@/common/utils/goPage'
import { aboveZero, isValue } from '@/common/utils/loose'
import { showModal, type Modal } from '@/platform/dialogs'
import { currentPage } from '@/platform/pages'

/** The text of a refusal, and the privilege with which members may open the content. */
export interface Gate {
  text: string
  key: number
  /** The colour of the button that opens the member centre. */
  memberColor?: string
}

export const gates = {
  chapters: { text: '该章节需开通题库才能练习！', key: PrivilegeCode.chapters },
  trainings: { text: '需开通题库才能练习哦！', key: PrivilegeCode.trainings },
  mockExams: { text: '该试卷需开通题库才可以学习哦！', key: PrivilegeCode.mockExams },
} satisfies Record<string, Gate>

/**
 * What the user needs first to open the content: the question bank, a member level or nothing. A paper that is sold separately
 * isn't refused here, but by its own pages.
 */
function hurdleOf(power: Loose | undefined, isTrial?: Loose): 'bank' | 'level' | 'none' {
  if (aboveZero(isTrial)) return 'none'
  if (isValue(power, AccessCode.closed)) return 'bank'
  return isValue(power, AccessCode.forMembers) ? 'level' : 'none'
}

interface Content {
  bank: Loose
  power: Loose | undefined
  isTrial?: Loose
}

/**
 * Returns whether the user may open the content. If not, it has already offered them the bank or a membership. It rejects if the
 * member check fails.
 */
export async function passGate(gate: Gate, { bank, power, isTrial }: Content) {
  const hurdle = hurdleOf(power, isTrial)
  if (hurdle === 'level') return isGranted(gate)
  if (hurdle === 'bank') await offerBank(bank, { content: gate.text })
  return hurdle === 'none'
}

/** Offers the bank's product page. Returns whether the user has opened it. */
export async function offerBank(id: Loose, words: Modal) {
  const agreed = await showModal({ title: '请先开通题库', cancel: true, confirmText: '开通题库', ...words })
  if (agreed) await goPageWithShareId({ url: '/pages/shopPackage/ShopDetailPage/QuestionDetailPage', params: { id } })
  return agreed
}

async function isGranted({ key, memberColor }: Gate) {
  const page = currentPage()
  if (!isValue(await apiQuestionIsGoOpenLevel({ key }), 0)) return true
  await page.ifOnTop(() => offerMembership({ confirmColor: memberColor }))
  return false
}
