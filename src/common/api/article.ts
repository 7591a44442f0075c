import { family } from './endpoint'
import type { Loose, Maybe, Paging, PaymentResult, PayType, ProductSummary } from './records'

export interface ArticleCategory {
  id: number
  name: string
}

/** The server sends the name of the category as `cat_name` or as `cate_name`. */
export interface ArticleSummary {
  id: number
  title: string
  img: string
  cat_name?: string
  cate_name?: string
  create_time: string
}

/** Who can read an article. Any higher code means `buyers`. */
export const ArticleShowType = { everybody: 1, members: 2, teachersContacts: 3, buyers: 4 } as const

export interface ArticleRecord extends Pick<ArticleSummary, 'id' | 'title' | 'cate_name' | 'create_time'> {
  click_num: Loose
  content: string
  /** One of ArticleShowType's codes. */
  show_type: Loose
  /** 0 if the user can read only the beginning. */
  open_show: Loose
  /** The teacher whose contacts can read the article. */
  department_user?: Maybe<{ qr_code: string }>
  price: Loose
  products: ProductSummary[]
  like: Loose
  is_like: Loose
  number: Loose
}

export interface ArticleComment {
  id: number
  /** The comment to which this is a reply, or 0 if it is about the article. */
  parent_id: Loose
  user_name: string
  user_avatar: string
  content: string
  create_time: string
  like: Loose
  is_like: Loose
  replies?: ArticleComment[]
}

export const LikeTarget = { article: 1, comment: 2, examRecord: 3, clockInRecord: 4 } as const

export interface ArticlePaths {
  /** With a `type`, returns the categories of exams (10), clock-in products (11) or assessments (8). */
  '/article/category': (sent: { type?: number }) => ArticleCategory[]
  '/article/list': (sent: Paging & { cate_id?: Loose; keyword?: string }) => ArticleSummary[]
  /** Likes something, or removes the like. `type` is a LikeTarget. */
  '/article/commentLike': (sent: { id: Loose; type: number }) => unknown
  '/article/recommend': (sent: { id?: Loose }) => ArticleSummary[]
  '/article/comment': (sent: { article_id: Loose; parent_id: Loose; content: string }) => unknown
  '/article/createOrder': (sent: { article_id: Loose; pay_type: PayType; isgzh: 0 }) => PaymentResult
  '/article/detail': (sent: { id?: Loose }) => ArticleRecord
  '/article/getComments': (sent: { article_id: Loose }) => ArticleComment[]
}

const endpoint = family<ArticlePaths>()

export const apiArticleCategory = endpoint('/article/category', { login: false })
export const apiArticleList = endpoint('/article/list', { login: false })
export const apiArticleCommentLike = endpoint('/article/commentLike', { changes: true })
export const apiArticleRecommend = endpoint('/article/recommend', { login: false })
export const apiArticleComment = endpoint('/article/comment', { changes: false })
export const apiArticleCreateOrder = endpoint('/article/createOrder', { recordedIn: '文章是否已解锁' })
export const apiArticleDetail = endpoint('/article/detail', { login: false })
export const apiArticleGetComments = endpoint('/article/getComments', { login: false })
