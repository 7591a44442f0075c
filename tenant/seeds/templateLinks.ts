/** Creates the links of a page template's pictures. */
import type { TemplateLink } from '../../src/common/api/pageTemplate'
import { rowOf } from '../rules/rows.ts'
import { articles } from './articles.ts'
import { categories } from './categories.ts'
import { productOf } from './products.ts'

/**
 * A single shared object, so copy it rather than change it.
 */
export const nowhere: TemplateLink = { linktype: 13 }

/**
 * The title is read when the link is created, so a later change to the article doesn't reach the
 * link.
 */
export const toArticle = (id: number): TemplateLink => ({
  linktype: 9,
  text_id: id,
  textval: rowOf(articles, id).title,
})

/**
 * The index 4 and `product_type` 5 belong together; change both or neither.
 */
export const toBankCategory = (id: number): TemplateLink => ({
  linktype: 11,
  text_id: id,
  textval: rowOf(categories[4]!, id).name,
  product_type: 5,
})

export function toProduct(id: number): TemplateLink {
  const { name, product_type } = productOf(id)
  return { linktype: 10, text_id: id, textval: name, product_type }
}

/** `page` is the page's path without "pages/". */
export const toPage = (page: string, target = 'navigateTo', default_param?: number): TemplateLink => ({
  linktype: 12,
  pageInfo: { path_url: `/pages/${page}`, target, default_param },
})

/**
 * A tab's page lies in a folder of its own name. It needs `switchTab` because `navigateTo` can't
 * open tab pages.
 */
export const toTab = (name: string) => toPage(`mainPackage/${name}/${name}`, 'switchTab')
/**
 * `kind` travels as `default_param`, which stays undefined for pages without one.
 */
export const toCourses = (kind: number) => toPage('shopPackage/courseListPage/courseListPage', 'navigateTo', kind)
export const toExams = (kind: number) => toPage('otherPackage/examListPage/examListPage', 'navigateTo', kind)
