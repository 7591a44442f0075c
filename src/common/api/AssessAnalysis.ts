import { family } from './endpoint'
import type { Loose, Paging, ProductSummary, ProductSpec } from './records'

/**
 * When the user pays: before the test, or after it for the analysis. With any other code, they have to contact customer service.
 */
export const AssessPayMode = { before: 1, after: 2 } as const

/** A part of an assessment, with its questions. */
export interface AssessDimension {
  name: string
  question_ids: number[]
}

/** A user's result in one dimension, between its two directions. */
export interface AssessDimensionResult {
  catalog_name: string
  /** The first one is on the left. */
  direction_info: { name: string; mark: string }[]
  /** The direction with the higher percentage. `rate` is its percentage, and `other_rate` that of the other direction. */
  direction: { mark: string }
  rate: Loose
  other_rate: Loose
  anaylsis: string
}

export interface AssessReport {
  id: number
  product_id: number
  /** 1 if the user can read the analysis. */
  is_receive: Loose
  /** One of AssessPayMode's codes. */
  pay_mode: Loose
  /** Why the user can't read the analysis yet. */
  tip: string
  assess: {
    /** 1 if the meanings of the questions are shown. */
    show_analysis: Loose
    /** A picture with the code of customer service. */
    kf_qrcode: string
    product: Pick<ProductSummary, 'name' | 'product_type' | 'product_type_name' | 'virtual_sales'> & {
      /** One address, or several. */
      head_imgs: string | string[]
      specs: (ProductSpec & { original_price: Loose })[]
    }
  }
  user: { avatar: string; nickname_two: string }
  /** How long the user took, and when they handed the test in. */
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
  /** The questions of a new test. `answer_time` is the time limit in minutes, or 0. */
  '/AssessAnalysis/info': (sent: { product_id?: Loose }) => {
    info: { product: { name: string }; answer_time: Loose }
    detail: AssessDimension[]
  }
  /** This is intended: anybody who knows the id can read the report, because users share their reports. */
  '/AssessAnalysis/viewResult': (sent: { practice_id?: Loose }) => AssessReport
  '/AssessAnalysis/log': (sent: Paging & { product_id?: Loose }) => AssessLogRecord[]
  /** Returns the address of the picture. */
  '/AssessAnalysis/sharePoster': (sent: { id: Loose }) => string
}

const endpoint = family<AssessAnalysisPaths>()

export const apiAssessAnalysisViewResult = endpoint('/AssessAnalysis/viewResult', { login: false })
export const apiAssessAnalysisLog = endpoint('/AssessAnalysis/log')
export const apiAssessAnalysisInfo = endpoint('/AssessAnalysis/info')
export const apiAssessAnalysisSharePoster = endpoint('/AssessAnalysis/sharePoster', { login: false })
