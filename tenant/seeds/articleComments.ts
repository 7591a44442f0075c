/*
 * Holds a small discussion under the articles and deals it out to classmates by their index.
 * `readerAt` picks the comments that one classmate wrote, and works out the likes from plain
 * counts: a count of 4 means that the classmates 0 to 3 like it.
 */
import { day } from '../rules/dates.ts'
import type { Comment } from '../state/user.ts'

/** `writer` is the index of a classmate. */
type Row = [id: number, article: number, answers: number, writer: number, time: string, likes: number, content: string]

/**
 * `answers` is 0 for a comment on the article itself, otherwise the id of the comment it answers,
 * which may be an answer too: 8104 answers 8102, which answers 8101.
 */
const rows: Row[] = [
  [8101, 1, 0, 0, '09:12', 9, '我学的是护理，和旅游完全不沾边，也可以报吗？'],
  [8102, 1, 8101, 2, '09:40', 4, '可以，不限专业。我是学汽修的，审核一次就过了。'],
  [8103, 1, 8101, 5, '10:05', 0, '同是护理专业，一起加油！'],
  [8104, 1, 8102, 0, '10:31', 1, '谢谢，那我今晚就去准备材料。'],
  [8105, 1, 0, 4, '20:18', 6, '去年就是审核通过以后忘了缴费的那个人。\n今年设了三个闹钟。'],
  [8106, 2, 0, 1, '12:26', 3, '先学导游业务确实轻松，现在到第五周了。'],
  [8107, 3, 0, 7, '19:02', 2, '换了开场以后，模拟面试终于不抖了。'],
  [8108, 4, 0, 9, '21:47', 7, '“留十分钟不说话”，记下了。'],
  [8109, 6, 0, 3, '08:15', 5, '按事情的先后来记，比按章节记清楚多了。'],
  [8110, 6, 8109, 8, '13:50', 1, '我做成了卡片，等公交的时候抽几张。'],
]

/**
 * A count is reached only if there are at least that many classmates.
 */
const likesOfArticles: [article: number, likes: number][] = [
  [1, 12],
  [2, 8],
  [3, 5],
  [4, 11],
  [6, 7],
]

/** The comments of the classmate with this index, and the comments that this classmate likes. */
export const readerAt = (place: number) => ({
  comments: rows
    .filter(([, , , writer]) => writer === place)
    .map(([id, article_id, parent_id, , time, , content]): Comment => {
      // Dated yesterday, so no comment lies in the future, whatever its time of day.
      return { id, article_id, parent_id, content, create_time: `${day(-1)} ${time}:00` }
    }),
  likedComments: rows.filter(([, , , , , likes]) => place < likes).map(([id]) => id),
  likedArticles: likesOfArticles.filter(([, likes]) => place < likes).map(([id]) => id),
})
