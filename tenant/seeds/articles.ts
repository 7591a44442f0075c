/*
 * Builds the list of articles from compact rows, and the content of a single article on request.
 * The list is made once, when the module loads, with dates counted back from that day. `detailsOf`
 * turns the plain text of an article into HTML and adds default figures, which `particulars` can
 * replace.
 */
import type { ArticleSummary } from '../../src/common/api/article'
import { day } from '../rules/dates.ts'
import { articleTexts } from './articleTexts.ts'

/**
 * The ids follow from the positions, starting at 1, and the rows below refer to them. A new
 * category therefore belongs at the end.
 */
export const articleCategories = ['考试动态', '备考方法', '面试技巧', '带团故事'].map((name, index) => ({
  id: index + 1,
  name,
}))

type Row = [id: number, category: number, daysOld: number, title: string]

/**
 * Nothing sorts these rows later, so they have to stay in order of rising `daysOld`.
 */
const rows: Row[] = [
  [1, 1, 1, '导游资格考试报名全流程：条件、材料、缴费一次说清'],
  [2, 2, 2, '四门笔试先学哪一门？一份十二周的复习计划'],
  [3, 3, 4, '景点讲解怎么开口：让考官记住你的前三十秒'],
  [4, 4, 6, '第一次带团去大理，我在洱海边学会的三件事'],
  [5, 1, 9, '考试大纲怎么读：了解、熟悉、掌握各考到多深'],
  [6, 2, 12, '法规里的期限和罚款总记混？把它们排成一张表'],
  [7, 3, 15, '游客走失、误机、突发疾病：应变题的答题顺序'],
  [8, 2, 19, '错题本不是抄题本：三步把错题变成得分点'],
  [9, 1, 24, '成绩合格之后：申领电子导游证要做哪些事'],
  [10, 3, 28, '导游词背了就忘？先画一张游览路线图'],
  [11, 4, 35, '从会计到导游：三十五岁转行的第一年'],
  [12, 2, 41, '上班族备考：每天四十分钟够不够'],
  [13, 1, 43, '报名照片总被退回？多半是这四个原因'],
  [14, 1, 46, '第一次参加机考，进了考场先做什么'],
  [15, 1, 50, '中文导游还是外语导游：报名前想清楚两件事'],
  [16, 1, 53, '准考证到手，请核对这四项'],
  [17, 1, 57, '人在外地，应该在哪个省报考'],
  [18, 1, 62, '去年的教材今年还能用吗'],
  [19, 1, 66, '考前一周的安排：少学一点，稳一点'],
  [20, 1, 71, '成绩公布前后，要留意的几件事'],
]

/** The newest first. The article tab reads the category's name as `cate_name`, the home tab as `cat_name`. */
export const articles = rows.map(([id, cate_id, daysOld, title]): ArticleSummary & { cate_id: number } => {
  const { name } = articleCategories[cate_id - 1]
  const img = `/assets-server/article/${id}.png`
  return { id, title, img, cate_id, cate_name: name, cat_name: name, create_time: day(-daysOld) }
})

/** The data that only an article's page shows. */
export interface ArticleDetails {
  /** One of ArticleShowType's codes. */
  show_type: number
  price: string
  click_num: number
  /** The ids of the products that the page recommends. */
  products: number[]
  opening: string
  rest: string
}

const particulars: Record<number, Partial<ArticleDetails> | undefined> = {
  1: { click_num: 12_860, products: [308, 401, 101] },
  2: { click_num: 3254, products: [501, 901], show_type: 2 },
  3: { click_num: 999, products: [305, 103], show_type: 3 },
  6: { click_num: 1000, products: [309, 102], show_type: 4, price: '6.00' },
  7: { products: [306] },
  18: { products: [101, 102] },
}

/**
 * A line that is already HTML passes unchanged, `# ` makes a heading, and anything else becomes a
 * paragraph.
 */
function asHtml(line: string) {
  if (line.startsWith('<')) return line
  return line.startsWith('# ') ? `<h3>${line.slice(2)}</h3>` : `<p>${line}</p>`
}

export function detailsOf(id: number): ArticleDetails {
  // Splitting also swallows the white space after a line break, so blank lines and indents produce
  // no empty paragraphs.
  const text = articleTexts[id].split(/\n\s*/).map(asHtml).join('')
  // The first heading is the border: it begins `rest`, and what precedes it is the opening. So a
  // text needs a heading.
  const cut = text.indexOf('<h3')
  // The particulars come last in order to override the defaults. The calculated clicks lie between
  // 120 and 919 and stay the same for an id: article 8 gives 1096 % 800 = 296, so 416.
  return {
    show_type: 1,
    price: '0.00',
    click_num: 120 + ((id * 137) % 800),
    products: [],
    opening: text.slice(0, cut),
    rest: text.slice(cut),
    ...particulars[id],
  }
}
