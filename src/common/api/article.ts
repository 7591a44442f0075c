import { family, type Untyped } from './endpoint'

export interface ArticlePaths {
  '/article/category': Untyped
  '/article/list': Untyped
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
