import type { ArticlePaths } from '../../src/common/api/article'
import { isSame, pageOf } from '../rules/rows.ts'
import { articles } from '../seeds/articles.ts'
import type { Handlers } from './handlers.ts'

export const article: Handlers<ArticlePaths> = {
  '/article/list': ({ cate_id, keyword = '', ...page }) => {
    const rows = articles.filter((each) => (!cate_id || isSame(each.cate_id, cate_id)) && each.title.includes(keyword))
    return pageOf(rows, page)
  },
}
