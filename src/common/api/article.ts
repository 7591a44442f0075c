import { family, type Untyped } from './endpoint'
import type { Loose, Paging } from './records'

/** The category's name comes under either spelling. */
export interface ArticleSummary {
  id: number
  title: string
  img: string
  cat_name?: string
  cate_name?: string
  create_time: string
}

export interface ArticlePaths {
  '/article/category': Untyped
  '/article/list': (sent: Paging & { cate_id?: Loose; keyword?: string }) => ArticleSummary[]
  '/article/commentLike': Untyped
  '/article/recommend': Untyped
  '/article/comment': Untyped
  '/article/createOrder': Untyped
  '/article/detail': Untyped
  '/article/getComments': Untyped
}

const endpoint = family<ArticlePaths>()

export const apiArticleCategory = endpoint('/article/category', { login: false })
export const apiArticleList = endpoint('/article/list', { login: false })
export const apiArticleCommentLike = endpoint('/article/commentLike')
export const apiArticleRecommend = endpoint('/article/recommend', { login: false })
export const apiArticleComment = endpoint('/article/comment')
export const apiArticleCreateOrder = endpoint('/article/createOrder')
export const apiArticleDetail = endpoint('/article/detail', { login: false })
export const apiArticleGetComments = endpoint('/article/getComments', { login: false })
