import { family, type Untyped } from './endpoint'

export interface CommentPaths {
  '/comment/list': Untyped
}

const endpoint = family<CommentPaths>()

export const apiCommentList = endpoint('/comment/list', { login: false })
