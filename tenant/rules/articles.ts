import type { ArticleComment } from '../../src/common/api/article'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { isPaidMember } from './membership.ts'

/** Whether the reader may read more than the beginning of an article. */
export function mayRead(id: number, show_type: number, reader?: User) {
  if (show_type === 1) return true
  if (!reader) return false
  if (show_type === 2) return isPaidMember(reader)
  if (show_type === 3) return reader.has.contacts.includes('teacher')
  return reader.has.articles.includes(id)
}

type LikedList = Extract<keyof User['has'], `liked${string}`>

/** How many users like an article, a comment or a record, and whether the reader does. */
export const likesOf = ({ users }: World, list: LikedList, id: number, reader?: User) => ({
  like: users.filter(({ has }) => has[list].includes(id)).length,
  is_like: reader?.has[list].includes(id) ? 1 : 0,
})

/** The comments of all users on all articles, oldest first. */
export const allComments = ({ users }: World) =>
  users
    .flatMap(({ has, record }) => has.comments.map((comment) => ({ ...comment, writer: record })))
    .sort((a, b) => a.id - b.id)

/** The comments on an article, newest first. The replies to each comment are oldest first. */
export function commentsOn(world: World, articleId: number, reader?: User) {
  const comments = allComments(world).filter(({ article_id }) => article_id === articleId)
  const answersTo = (parent: number): ArticleComment[] =>
    comments
      .filter(({ parent_id }) => parent_id === parent)
      .map(({ id, parent_id, content, create_time, writer }) => ({
        id,
        parent_id,
        content,
        create_time,
        user_name: writer.nickname ?? '',
        user_avatar: writer.avatar ?? '',
        ...likesOf(world, 'likedComments', id, reader),
        replies: answersTo(id),
      }))
  return answersTo(0).reverse()
}
