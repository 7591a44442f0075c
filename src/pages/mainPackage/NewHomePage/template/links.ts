import type { TemplateLink } from '@/common/api/pageTemplate'
import { openArticle } from '@/common/article/openArticle'
import { goCategoryPage } from '../../components/goCategoryPage'
import { goProduct } from '@/common/utils/goProduct'
import { asNumber } from '@/common/utils/loose'
import { openLink } from '@/common/utils/openLink'

const LinkCode = { article: 9, category: 11, page: 12, none: 13 }

async function follow(code: number, link: TemplateLink, place: 'templateEntry' | 'shopRow') {
  const { text_id = 0, textval = '', product_type = 0 } = link
  if (code === LinkCode.category) await goCategoryPage(text_id, product_type, textval)
  else if (code === LinkCode.page) await openLink(link, place)
  else if (code) await goProduct(text_id, product_type)
}

/** Whether a tap on the picture opens something. If not, it must not look like a button. */
export const hasLink = ({ linktype }: TemplateLink) => ![0, LinkCode.none].includes(asNumber(linktype))

/** Opens the link of a picture in a carousel, an icon navigation or a cube. */
export async function openEntry(entry: TemplateLink) {
  const code = asNumber(entry.linktype)
  if (code === LinkCode.article) await openArticle({ id: entry.text_id, title: entry.textval })
  else if (hasLink(entry)) await follow(code, entry, 'templateEntry')
}

/** Opens the link of the enter-the-shop row. It has no articles: every code except category and page is a product. */
export const openShopRow = (row: TemplateLink) => follow(asNumber(row.type), row, 'shopRow')
