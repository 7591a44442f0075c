import { family } from './endpoint'
import type { Loose, Paging } from './records'

export interface ProductReview {
  avatar: string
  /** The reviewer's name as others may see it. */
  nickname_two: string
  create_time: string
  /** 1 to 5 stars. */
  score: Loose
  content: string
}

export interface CommentPaths {
  /** `count` is the number of reviews on all pages. */
  '/comment/list': (sent: Paging & { product_id?: Loose }) => { count: Loose; data: ProductReview[] }
}

const endpoint = family<CommentPaths>()

export const apiCommentList = endpoint('/comment/list', { login: false })
