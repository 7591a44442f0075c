import type { PracticeType } from '@/common/api/question'
import type { SessionMode } from '@/common/practice/entry'
import { PracticeMode, TrainingMode, type Settings } from '@/common/practice/practiceSettings'

const papers: PracticeType[] = ['exam', 'practice']

/** The targeted trainings, which share one session page. */
export const trainingNames = { weak: '薄弱提升', preventforget: '抗遗忘训练', intelligent: '智能推题' }
export type Training = keyof typeof trainingNames

const trainings = Object.keys(trainingNames) as Training[]

export const trainingOf = (kind?: string) => trainings.find((training) => training === kind) ?? 'intelligent'

/** What it means for a practice to be of its kind: each trait with the kinds that have it. */
const traits = {
  /** A past paper is sat like a mock exam. Both come in sections, and know no AI. */
  paper: papers,
  /** Has the exam report instead of the practice report, and keeps other candidates' figures to itself. */
  examProduct: ['professional'],
  /** Its report is called "练习报告", and not "答题报告". */
  keepsReportTitle: ['day', 'chapter'],
  /** The server opens its questions by the product that it belongs to, not by the bank. */
  opensOwnQuestions: ['traincamp', 'clockproduct', 'packquestion'],

  // what is handed in before the practice itself
  campHomework: ['traincamp'],
  clockHomework: ['clockproduct', 'professional'],

  // in practice mode
  locksChoices: ['chapter', 'packquestion', 'fallibility'],
  locksTrueFalse: ['day', 'course', 'fallibility', 'wrong', 'traincamp', 'preventforget'],
  /** On the daily page, whose other kinds keep their analyses for the report. */
  explainsAtOnce: ['fallibility'],
  confirmsAnswers: ['chapter', 'course', 'fallibility'],
  confirmsBlanksInGroups: ['chapter', 'course', 'packquestion', 'fallibility'],
  confirmsTextsInGroups: ['chapter', 'fallibility'],

  // once an answer is settled
  locksBlanks: ['chapter', 'course'],
  keepsTextsOpen: ['chapter', 'clockproduct', 'professional', ...papers],

  // where the AI is offered: in practice and recite mode, or only while the answers are shown
  explainsBlanks: ['chapter', 'course', 'packquestion', 'fallibility'],
  explainsRecitedBlanks: ['professional', 'traincamp', ...trainings],
  gradesTexts: ['chapter', 'fallibility'],
  gradesRecitedTexts: trainings,

  /** Its answer sheet follows the mode: right and wrong in practice mode, what was seen in recite mode. */
  sheetFollowsMode: ['chapter', 'course'],
  /** Whatever the mode, only an answer to its last question brings the answer sheet. */
  endsLikeExam: ['wrong'],
  switchesToReciting: ['chapter'],
  foldsBlanks: ['wrong'],
  hidesCollecting: ['traincamp', 'professional', 'clockproduct', 'assess'],
  hidesCorrection: ['traincamp'],
} satisfies Record<string, PracticeType[]>

export type Trait = keyof typeof traits

/** What the rules of a practice ask of it. The store is one. */
export interface Situation {
  practice_type?: PracticeType
  mode: SessionMode
  sessionInfo: Settings
  /** A finished practice or a viewer's list is looked at. */
  isReview: boolean
}

export const has = ({ practice_type }: Pick<Situation, 'practice_type'>, trait: Trait) =>
  (traits[trait] as (PracticeType | undefined)[]).includes(practice_type)

const trainingMode = (setting: number) => (setting === TrainingMode.recite ? PracticeMode.recite : PracticeMode.exam)

/** The mode that the user has set for this kind. Likely-wrong practice and each training have a setting of their own. */
export function chosenMode({ practice_type, sessionInfo }: Pick<Situation, 'practice_type' | 'sessionInfo'>) {
  if (practice_type === 'weak') return trainingMode(sessionInfo.weakPracticemode)
  if (practice_type === 'preventforget') return trainingMode(sessionInfo.forgetPracticemode)
  if (practice_type === 'intelligent') return trainingMode(sessionInfo.mindPracticemode)
  return practice_type === 'fallibility' ? sessionInfo.wrongPracticemode : sessionInfo.practicemode
}

/** Has a trait that counts in practice mode alone. */
export const practisesWith = (situation: Situation, trait: Trait) =>
  has(situation, trait) && chosenMode(situation) === PracticeMode.practise
