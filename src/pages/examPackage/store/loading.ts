import { shallowReactive } from 'vue'
import { completeEntry, type QuestionItem } from '@/common/practice/entry'
import { fetchQuestion } from '@/common/practice/fetchQuestion'
import { beginLoad } from '@/common/practice/practiceQuestions'
import { loadPictures } from './loadPictures'
import type { PracticeState } from './practiceState'
import type { TypeOf } from './questionType'
import { detailFields, wasConfirmed } from './rules'

/** Loads each question of a practice when it is shown. */
export function loadingOf(practice: PracticeState, typeOf: TypeOf) {
  const failed = shallowReactive(new Set<QuestionItem>())

  async function getTestPaperData(entry: QuestionItem) {
    failed.delete(entry)
    const situation = { ...practice, practice_type: entry.practice_type ?? practice.practice_type }
    const keepIfNewer = beginLoad(practice)
    try {
      const sent = detailFields(situation, entry.practice_id ?? practice.testResId)
      // Show no mask for a question that is already shown: the user can answer it while it reloads.
      const record = await fetchQuestion(entry, sent, { mask: !entry.state })
      if (!entry.state) await loadPictures(record)
      completeEntry(entry, record, {
        earlier: practice.earlier,
        keepIfNewer,
        wasConfirmed: (question) => wasConfirmed(question, typeOf(question), situation),
      })
      if (practice.mode === 'BEITI_MODE') entry.has_input = 1
    } catch (error) {
      failed.add(entry)
      throw error
    }
  }

  return { getTestPaperData, hasFailed: (entry: QuestionItem) => failed.has(entry) }
}
