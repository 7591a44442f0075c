import { expect, it, vi } from 'vitest'
import { apiQuestionIsGoOpenLevel } from '@/common/api/questionBank'
import { showModal } from '@/platform/dialogs'
import { gates, passGate } from './gate'

vi.mock('@/common/api/questionBank', async (real) => ({ ...(await real()), apiQuestionIsGoOpenLevel: vi.fn() }))
vi.mock('@/common/utils/goPage', () => ({}))
vi.mock('@/platform/dialogs', () => ({ showModal: vi.fn() }))
vi.mock('@/platform/pages', () => ({ currentPage: () => ({ ifOnTop: (act: () => unknown) => act() }) }))

it.each([
  [{ power: 0 }, 1, '请先开通题库'],
  [{ power: '0', isTrial: '0' }, 1, '请先开通题库'],
  [{ power: 0, isTrial: 1 }, 0, undefined],
  [{ power: 1 }, 0, undefined],
  [{ power: 2 }, 0, '请先开通会员'],
  [{ power: '2' }, 1, undefined],
  [{ power: 2, isTrial: 1 }, 0, undefined],
  [{ power: 3 }, 0, undefined],
])('%o, with %i from the member check, is refused with %s', async (content, granted, refusal) => {
  vi.mocked(apiQuestionIsGoOpenLevel).mockResolvedValue(granted)
  const modal = vi.mocked(showModal).mockReset()

  expect(await passGate(gates.chapters, { bank: 501, ...content })).toBe(!refusal)
  expect(modal.mock.lastCall?.[0].title).toBe(refusal)
})
