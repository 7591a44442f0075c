import type { PracticeType } from '@/common/api/question'
import type { SessionMode } from '@/common/practice/entry'
import { PracticeMode, TrainingMode, type Settings } from '@/common/practice/practiceSettings'

/** The targeted trainings, which share one session page. */
export const trainingNames = { weak: '薄弱提升', preventforget: '抗遗忘训练', intelligent: '智能推题' }
export type Training = keyof typeof trainingNames

const trainings = Object.keys(trainingNames) as Training[]

export const trainingOf = (kind?: string) => trainings.find((training) => training === kind) ?? 'intelligent'

/** How a kind of practice differs from the others. A field that its row in `kinds` leaves out is false. */
interface KindOfPractice {
  /** It is a bank's mock exam or past paper: it comes in sections, and the AI looks at none of its answers. */
  paper?: true
  /** It is an exam product: it ends with the exam report, and hides how other candidates have answered. */
  examProduct?: true
  /** Its report is titled "练习报告". The others have "答题报告". */
  keepsReportTitle?: true
  /** To load its questions, the user must own its product, not the question bank. */
  opensOwnQuestions?: true

  /** The training camp's homework is handed in before the practice. */
  campHomework?: true
  /** The clock-in homework is handed in before the practice. */
  clockHomework?: true

  // In practice mode
  /** The choice can't be changed once the question is completed. */
  locksChoices?: true
  /**
   * The same for true or false. But here the general mode decides, even if the kind has its own mode. This is intended: in a
   * chapter and in a resource pack, the user can still change true or false, but not a choice.
   */
  locksTrueFalse?: true
  /** The daily page shows the analysis of a completed question at once, and not only in the report. */
  explainsAtOnce?: true
  /** Multiple choices, blanks and texts are completed by the button "提交本题并查看解析". */
  confirmsAnswers?: true
  /** The same for blanks in a material group. */
  confirmsBlanksInGroups?: true
  /** The same for texts in a material group. */
  confirmsTextsInGroups?: true

  // In every mode
  /** Blanks can't be changed once the question is completed. */
  locksBlanks?: true
  /** Texts can still be changed once the question is completed. */
  keepsTextsOpen?: true

  /** The AI explains blanks in practice and recite mode. */
  explainsBlanks?: true
  /** The AI explains blanks only while the answers are shown. */
  explainsRecitedBlanks?: true
  /** The AI grades texts in practice and recite mode. */
  gradesTexts?: true
  /** The AI grades texts only while the answers are shown. */
  gradesRecitedTexts?: true

  /** The answer sheet marks right and wrong in practice mode, and in recite mode the questions that were seen. */
  sheetFollowsMode?: true
  /** After the last question the answer sheet opens only if that question is answered, whatever the mode. */
  endsLikeExam?: true
  /** The user can switch between practising and reciting during the session. */
  switchesToReciting?: true
  /** The text box of an unanswered blank starts folded. */
  foldsBlanks?: true
  /** Material groups have no button to collect them. */
  hidesCollecting?: true
  /** The analysis has no button to report a mistake in the question. */
  hidesCorrection?: true
}

const kinds: Record<PracticeType, KindOfPractice> = {
  day: { keepsReportTitle: true, locksTrueFalse: true },
  chapter: {
    keepsReportTitle: true,
    locksChoices: true,
    confirmsAnswers: true,
    confirmsBlanksInGroups: true,
    confirmsTextsInGroups: true,
    locksBlanks: true,
    keepsTextsOpen: true,
    explainsBlanks: true,
    gradesTexts: true,
    sheetFollowsMode: true,
    switchesToReciting: true,
  },
  course: {
    locksTrueFalse: true,
    confirmsAnswers: true,
    confirmsBlanksInGroups: true,
    locksBlanks: true,
    explainsBlanks: true,
    sheetFollowsMode: true,
  },
  fallibility: {
    locksChoices: true,
    locksTrueFalse: true,
    explainsAtOnce: true,
    confirmsAnswers: true,
    confirmsBlanksInGroups: true,
    confirmsTextsInGroups: true,
    explainsBlanks: true,
    gradesTexts: true,
  },
  wrong: { locksTrueFalse: true, endsLikeExam: true, foldsBlanks: true },
  exam: { paper: true, keepsTextsOpen: true },
  practice: { paper: true, keepsTextsOpen: true },
  professional: {
    examProduct: true,
    clockHomework: true,
    keepsTextsOpen: true,
    explainsRecitedBlanks: true,
    hidesCollecting: true,
  },
  traincamp: {
    opensOwnQuestions: true,
    campHomework: true,
    locksTrueFalse: true,
    explainsRecitedBlanks: true,
    hidesCollecting: true,
    hidesCorrection: true,
  },
  clockproduct: { opensOwnQuestions: true, clockHomework: true, keepsTextsOpen: true, hidesCollecting: true },
  packquestion: { opensOwnQuestions: true, locksChoices: true, confirmsBlanksInGroups: true, explainsBlanks: true },
  intelligent: { explainsRecitedBlanks: true, gradesRecitedTexts: true },
  weak: { explainsRecitedBlanks: true, gradesRecitedTexts: true },
  preventforget: { locksTrueFalse: true, explainsRecitedBlanks: true, gradesRecitedTexts: true },
  assess: { hidesCollecting: true },
}

export type Trait = keyof KindOfPractice

/** What the rules need to know about a practice. The store has these fields. */
export interface Situation {
  practice_type?: PracticeType
  mode: SessionMode
  sessionInfo: Settings
  /** True for a finished practice and for a viewer. */
  isReview: boolean
}

/** If the app doesn't know the kind, every trait is false. */
export const has = ({ practice_type }: Pick<Situation, 'practice_type'>, trait: Trait) =>
  !!practice_type && !!kinds[practice_type]?.[trait]

const trainingMode = (setting: number) => (setting === TrainingMode.recite ? PracticeMode.recite : PracticeMode.exam)

/** The mode that the user has set for this kind. Likely-wrong practice and each training have their own setting. */
export function chosenMode({ practice_type, sessionInfo }: Pick<Situation, 'practice_type' | 'sessionInfo'>) {
  if (practice_type === 'weak') return trainingMode(sessionInfo.weakPracticemode)
  if (practice_type === 'preventforget') return trainingMode(sessionInfo.forgetPracticemode)
  if (practice_type === 'intelligent') return trainingMode(sessionInfo.mindPracticemode)
  return practice_type === 'fallibility' ? sessionInfo.wrongPracticemode : sessionInfo.practicemode
}

/** Like `has`, for a trait that only counts in practice mode. */
export const practisesWith = (situation: Situation, trait: Trait) =>
  has(situation, trait) && chosenMode(situation) === PracticeMode.practise
