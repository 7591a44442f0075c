import { computed, ref } from 'vue'
import { apiTrainCampHomeWorkSubmit, apiTrainCampPoints, type CampQuiz } from '@/common/api/TrainCamp'
import { useDraft } from '@/common/hooks/useDraft'
import { useTask } from '@/common/homework/useTask'
import { useSending } from '@/common/hooks/useSending'
import { asNumber, unlessEmpty } from '@/common/utils/loose'
import { oneAtATime } from '@/common/utils/oneAtATime'
import { showModal, showToast } from '@/platform/dialogs'
import { usePage } from '@/platform/pages'
import { fillBlanks, type Blank } from './blanks'

const refuse = (message: string) => showToast(message, { icon: 'fail' })

/** A quiz with blanks. The user fills in one blank after another, then submits them all. They can repeat the quiz. */
export function useQuiz(course_id: number) {
  const page = usePage()

  const blanks = ref<Blank[]>([])
  const current = ref(0)
  /** The user repeats the quiz after submitting it. */
  const isRepeating = ref(false)
  const showsSolution = ref(false)

  const isWriting = () => blanks.value.some(({ text }) => text)

  const quiz = useTask(
    async (): Promise<CampQuiz> => {
      const loaded = await apiTrainCampPoints({ course_id })
      // The user may have started to write during the load. Then keep the quiz that they see.
      return (isWriting() && quiz.data.value) || loaded
    },
    { loaded: () => isWriting() || restart(false), isKept: isWriting },
  )

  function restart(repeats = isRepeating.value) {
    isRepeating.value = repeats
    showsSolution.value = false
    current.value = 0
    blanks.value = Array.from({ length: asNumber(quiz.data.value?.input_count) }, () => ({ text: '', isLocked: false }))
  }

  const isAnswered = computed(() => !isRepeating.value && !!unlessEmpty(quiz.data.value?.user_input))

  const written = computed({
    get() {
      if (!isWriting()) return undefined
      const answeredBefore = quiz.data.value?.user_input
      return { answeredBefore, current: current.value, blanks: blanks.value.map((blank) => ({ ...blank })) }
    },
    set(draft) {
      // The user has submitted the quiz in another window of the browser, or deleted their answers there.
      if (!draft) {
        restart(false)
        return void quiz.refresh()
      }
      // The user may have submitted the quiz on another phone, or the teacher may have changed its blanks.
      const isOutdated = String(draft.answeredBefore) !== String(quiz.data.value?.user_input)
      if (isOutdated || draft.blanks.length !== blanks.value.length) return
      isRepeating.value = isAnswered.value
      blanks.value = draft.blanks
      current.value = draft.current
    },
  })
  const forgetDraft = useDraft(`quiz ${course_id}`, written, () => !!quiz.data.value)

  const filled = computed(() => fillBlanks(quiz.data.value?.content ?? '', blanks.value))
  const text = computed(() => {
    if (!isAnswered.value) return filled.value
    return showsSolution.value ? quiz.data.value?.points : quiz.data.value?.user_points
  })

  /** Puts the current answer into the text. Returns false if there is no answer. */
  function confirm() {
    const blank = blanks.value[current.value]
    if (blank?.text) blank.isLocked = true
    else refuse(`请作答#${current.value + 1}`)
    return !!blank?.isLocked
  }

  const send = useSending(apiTrainCampHomeWorkSubmit)

  const handIn = oneAtATime(async () => {
    if (blanks.value.some((blank) => !blank.text)) return refuse('请作答所有填空项')
    // This is intended: an answer that the user hasn't confirmed is in `point_input`, but `points` still shows its blank.
    const point_input = blanks.value.map((blank) => blank.text).join(',')
    await send({ course_id, point_input, points: filled.value })
    forgetDraft()
    await showModal({ content: '提交成功' })
    page.leave()
  })

  /** Confirms the current blank and moves to the next one. After the last blank, submits the quiz. */
  async function goOn() {
    if (!confirm()) return
    if (current.value < blanks.value.length - 1) current.value++
    else await handIn()
  }

  return { quiz, text, blanks, current, goOn, restart, isAnswered, showsSolution }
}
