import { family } from './endpoint'
import type { Loose, Paging, ProductSummary, ProductSpec } from './records'

/** How an assessment is paid for: before the test, or its analysis after it. Any other code asks for the service's help. */
export const AssessPayMode = { before: 1, after: 2 } as const

/** One of the parts that a test is made of. */
export interface AssessDimension {
  name: string
  question_ids: number[]
}

/** A user's result in one dimension, between its two directions. */
export interface AssessDimensionResult {
  catalog_name: string
  /** The first stands on the left. */
  direction_info: { name: string; mark: string }[]
  /** The one that he leans to, with its percentage and the other's. */
  direction: { mark: string }
  rate: Loose
  other_rate: Loose
  anaylsis: string
}

export interface AssessReport {
  id: number
  product_id: number
  /** 1 when the user may read the analysis. */
  is_receive: Loose
  /** One of AssessPayMode's codes. */
  pay_mode: Loose
  /** What stands on the way to the analysis. */
  tip: string
  assess: {
    /** 1 when the questions' meanings are shown. */
    show_analysis: Loose
    /** The service's code, which a picture shows. */
    kf_qrcode: string
    product: Pick<ProductSummary, 'name' | 'product_type' | 'product_type_name' | 'virtual_sales'> & {
      /** One address, or several. */
      head_imgs: string | string[]
      specs: (ProductSpec & { original_price: Loose })[]
    }
  }
  user: { avatar: string; nickname_two: string }
  /** The time taken, and the moment of the hand-in. */
  practice: { exam_time: string; sub_time: string }
  result: {
    user_code: string
    direction_count: Loose
    dimension: AssessDimensionResult[]
    /** `content` is rich text. */
    summary: { code: string; name: string; content: string }
  }
}

/** A finished test in the list of the user's reports. */
export interface AssessLogRecord {
  practice_id: number
  user: { avatar: string; nickname_two: string }
  create_time: string
  practice: { exam_time: string }
}

export interface AssessAnalysisPaths {
  /** A new test. `answer_time` is the time limit in minutes, 0 for none. */
  '/AssessAnalysis/info': (sent: { product_id?: Loose }) => {
    info: { product: { name: string }; answer_time: Loose }
    detail: AssessDimension[]
  }
  /** Anybody may read a report whose id he knows. */
  '/AssessAnalysis/viewResult': (sent: { practice_id?: Loose }) => AssessReport
  '/AssessAnalysis/log': (sent: Paging & { product_id?: Loose }) => AssessLogRecord[]
  /** Answers the picture's address. */
  '/AssessAnalysis/sharePoster': (sent: { id: Loose }) => string
}

const endpoint = family<AssessAnalysisPaths>()

export const apiAssessAnalysisViewResult = endpoint('/AssessAnalysis/viewResult', { login: false })
export const apiAssessAnalysisLog = endpoint('/AssessAnalysis/log')
export const apiAssessAnalysisInfo = endpoint('/AssessAnalysis/info')
export const apiAssessAnalysisSharePoster = endpoint('/AssessAnalysis/sharePoster', { login: false })
