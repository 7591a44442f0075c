import { useCloseOnFailure } from '@/common/hooks/useCloseOnFailure'
import { useNewest } from '@/common/hooks/useNewest'
import { useRequest } from '@/common/hooks/useRequest'
import { useKeptPractice } from '@/common/practice/useKeptPractice'
import { sendWaiting } from '@/common/practice/outboxes'
import { practiceSettings } from '@/common/practice/practiceSettings'
import { waitBriefly } from '@/common/utils/waitBriefly'
import { showModal } from '@/platform/dialogs'
import { reportError, ShownError, unseen } from '@/platform/errors'
import { loadWhile } from '@/platform/masked'
import { onPageHide, onPageShow, onPageUnload, usePage } from '@/platform/pages'
import { addFacts } from '../../../store/practiceState'
import { provideTestPaperStore } from '../../../store/testPaperStore'
import { typeOf } from '../types/questionTypes'
import type { Opened, SessionPlan } from './plan'
import { useMoves } from './useMoves'

/**
 * Runs the practice of a session page or a viewer, from the first load until the page closes. The page's `plan` says where
 * the questions come from, what a swipe records, and when the analysis and the answer sheet open. The store keeps the
 * practice, `outboxes.ts` sends the answers, and `SessionFrame` draws it.
 */
export function useSession(plan: SessionPlan) {
  const page = usePage()
  const store = provideTestPaperStore(plan.facts, typeOf)
  const moves = useMoves(store, plan, plan.question === 'fatal' ? giveUp : reportError)
  const { settings = 'retried' } = plan

  let hasSettings = false

  async function readSettings(options?: { mask: boolean }) {
    if (settings !== 'unused') await practiceSettings().load(options)
    hasSettings = true
    if (plan.recites?.(store.sessionInfo)) store.mode = 'BEITI_MODE'
  }

  const { reopenOr, canRetry } = useKeptPractice<Opened>(store, () => {
    const { testResId, aiopen, mode, current, clcurrent, endsAt } = store
    if (store.state === 'COMPLETE') return undefined
    // The server has the practice by now. Whoever opens it again must not create another one.
    return { create: undefined, testResId, aiopen, mode, current, clcurrent, endsAt }
  })

  const newest = useNewest()

  async function open() {
    const isNewest = newest()
    await readSettings()
    // If the user has left the page, a loading mask would cover the page below.
    const load = () => loadWhile(isNewest, () => plan.open(store.sessionInfo))
    const { questions, create, ...facts } = await reopenOr(load)
    // If the user has left the page, create no practice: it would replace the one that they could resume.
    if (!isNewest()) return []
    addFacts(store, facts)
    const isNew = !!create && store.current === 0 && store.state !== 'COMPLETE'
    if (isNew) addFacts(store, await create())

    await store.setQuestions(questions)
    // Wait for the first question, so that it appears together with the bars. If the server doesn't say soon what the user has done
    // on other devices, the page shows that later.
    await Promise.all([isNew || waitBriefly(store.catchUp()), store.count && loadWhile(isNewest, moves.loadCurrent)])
    // If the practice was handed in a moment ago, the server returns no questions, too. But then `catchUp` has opened the report.
    if (!store.count && store.handInState === 'open' && isNewest()) void showModal({ content: '暂无可练习的题目' })
    return store.list
  }

  async function giveUp(error: unknown) {
    if (!(error instanceof ShownError)) return reportError(error)
    await showModal({ content: error.message })
    page.leave()
  }

  const closeOnFailure = useCloseOnFailure(() => opening.state.value === 'ready')
  const opening = useRequest(open, {
    errorCallBack: (error) => !canRetry(error) && (hasSettings || settings === 'fatal') && closeOnFailure(error),
  })

  onPageShow(async (reason) => {
    if (reason === 'open') return
    if (opening.state.value === 'failed') return opening.retry()
    if (store.handInState === 'done') return store.practiceGoUrl()
    if (!store.count) return
    unseen(readSettings({ mask: false }))
    unseen(store.catchUp())
    await moves.loadCurrent()
  })
  const sendAnswers = () => store.state !== 'COMPLETE' && sendWaiting(store.testResId)
  onPageHide(sendAnswers)
  onPageUnload(sendAnswers)

  return { store, opening, ...moves, showsAnalysis: plan.showsAnalysis }
}

export type Session = ReturnType<typeof useSession>
