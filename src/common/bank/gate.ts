import { AccessCode, apiQuestionIsGoOpenLevel, PrivilegeCode } from '@/common/api/questionBank'
import type { Loose } from '@/common/api/records'
import { offerMembership } from '@/common/member/goMemberCentre'
import { goPageWithShareId } from '@/common/utils/goPage'
import { aboveZero, isValue } from '@/common/utils/loose'
import { showModal, type Modal } from '@/platform/dialogs'
import { presentPage } from '@/platform/pages'

/** What a refusal says, and the privilege that lets a member through. */
export interface Gate {
  text: string
  key: number
  /** Of the button that leads to the member centre. */
  memberColor?: string
}

export const gates = {
  chapters: { text: '该章节需开通题库才能练习！', key: PrivilegeCode.chapters },
  trainings: { text: '需开通题库才能练习哦！', key: PrivilegeCode.trainings },
  mockExams: { text: '该试卷需开通题库才可以学习哦！', key: PrivilegeCode.mockExams },
} satisfies Record<string, Gate>

/** What stands between the user and something of a bank. A paper that is sold alone is refused by its own pages. */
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

/** Answers whether the user may go on. If not, he has been shown the way in. Fails when the member check does. */
export async function passGate(gate: Gate, { bank, power, isTrial }: Content) {
  const hurdle = hurdleOf(power, isTrial)
  if (hurdle === 'level') return isGranted(gate)
  if (hurdle === 'bank') await offerBank(bank, { content: gate.text })
  return hurdle === 'none'
}

/** Answers whether the user went to the bank's product page. */
export async function offerBank(id: Loose, words: Modal) {
  const agreed = await showModal({ title: '请先开通题库', cancel: true, confirmText: '开通题库', ...words })
  if (agreed) await goPageWithShareId({ url: '/pages/shopPackage/ShopDetailPage/QuestionDetailPage', params: { id } })
  return agreed
}

async function isGranted({ key, memberColor }: Gate) {
  const page = presentPage()
  if (!isValue(await apiQuestionIsGoOpenLevel({ key }), 0)) return true
  await page.ifOnTop(() => offerMembership({ confirmColor: memberColor }))
  return false
}
