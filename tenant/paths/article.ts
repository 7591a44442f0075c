/*
 * Serves articles, their sale, comments and likes. Articles come from fixed seeds, while
 * purchases, comments and likes are stored with the user in the world. Reading is open to visitors
 * and adapts to `user`; handlers that write call `me()` and so refuse visitors.
 */
import type { ArticlePaths } from '../../src/common/api/article'
import { allComments, commentsOn, likesOf, mayRead } from '../rules/articles.ts'
import { sell } from '../rules/cashier.ts'
import { clockInBy } from '../rules/clockRecords.ts'
import { now } from '../rules/dates.ts'
import { examRecord } from '../rules/exams.ts'
import { isSame, pageOf, Refused, rowOf, toggled } from '../rules/rows.ts'
import { articleCategories, articles, detailsOf } from '../seeds/articles.ts'
import { testCategories } from '../seeds/categories.ts'
import { productOf } from '../seeds/products.ts'
import type { Handlers } from './handlers.ts'

export const article: Handlers<ArticlePaths> = {
  '/article/category': ({ type }) => (type ? (testCategories[type] ?? []) : articleCategories),

  '/article/list': ({ cate_id, keyword = '', ...page }) => {
    // A missing or zero category keeps all articles, and the default empty keyword matches any
    // title.
    const rows = articles.filter((each) => (!cate_id || isSame(each.cate_id, cate_id)) && each.title.includes(keyword))
    return pageOf(rows, page)
  },

  '/article/recommend': (sent) => {
    const { id, cate_id } = rowOf(articles, sent.id)
    return articles.filter((each) => each.cate_id === cate_id && each.id !== id).slice(0, 3)
  },

  '/article/detail': (sent, { world, user }) => {
    const { id, title, cate_name, create_time } = rowOf(articles, sent.id)
    // `opening`, `rest` and `products` are taken out here so that the spread below can't send
    // them. Otherwise `rest` would reach readers who may not read it.
    const { opening, rest, products, ...details } = detailsOf(id)
    const isOpen = mayRead(id, details.show_type, user)
    return {
      id,
      title,
      cate_name,
      create_time,
      ...details,
      content: isOpen ? opening + rest : opening,
      open_show: isOpen ? 1 : 0,
      department_user: details.show_type === 3 ? { qr_code: `/assets-server/code/${id}.png` } : null,
      products: products.map(productOf),
      number: products.length,
      ...likesOf(world, 'likedArticles', id, user),
    }
  },

  '/article/createOrder': ({ article_id, pay_type }, { world, me }) => {
    const buyer = me()
    const { id, title } = rowOf(articles, article_id)
    const { show_type, price } = detailsOf(id)
    // Types below 4 open by other rules than a purchase, so an order for them is refused before
    // any payment begins.
    if (show_type < 4) throw new Refused('该文章不单独出售')
    return sell(world, buyer, pay_type, {
      subject: title,
      price,
      // The same `mayRead` rule that opens the article also blocks a second purchase. `grant` adds
      // the id to the buyer's articles, which is what makes the rule pass.
      obstacle: () => (mayRead(id, show_type, buyer) ? '您已购买该文章' : undefined),
      grant: () => buyer.has.articles.push(id),
    })
  },

  '/article/getComments': ({ article_id }, { world, user }) => commentsOn(world, rowOf(articles, article_id).id, user),

  '/article/comment': ({ content, ...sent }, { world, me }) => {
    const { has } = me()
    const article_id = rowOf(articles, sent.article_id).id
    // The parent is looked up among the comments on this article alone, so a reply can't point to
    // another article. A missing, zero or non-numeric parent is stored as 0.
    const others = allComments(world).filter((each) => each.article_id === article_id)
    const parent_id = Number(sent.parent_id) ? rowOf(others, sent.parent_id).id : 0
    // Text of nothing but spaces is refused, but accepted text is stored untrimmed.
    if (!content?.trim()) throw new Refused('请输入评论内容')
    has.comments.push({ id: world.newId(), article_id, parent_id, content, create_time: now() })
  },

  '/article/commentLike': ({ id, type }, { world, me }) => {
    const { has } = me()
    // `type` decides which kind of row the id belongs to. The row is looked up before the toggle,
    // so an unknown id is refused and the list stays as it was.
    if (isSame(type, 1)) has.likedArticles = toggled(has.likedArticles, rowOf(articles, id).id)
    else if (isSame(type, 2)) has.likedComments = toggled(has.likedComments, rowOf(allComments(world), id).id)
    else if (isSame(type, 3)) has.likedExams = toggled(has.likedExams, examRecord(world, id).id)
    else if (isSame(type, 4)) has.likedClockIns = toggled(has.likedClockIns, clockInBy(world, id).id)
    else throw new Refused('记录不存在')
  },
}
