import type { ArticleSummary } from '../../src/common/api/article'
import { day } from '../rules/dates.ts'

const articleCategories = ['考试动态', '备考方法', '面试技巧', '带团故事'].map((name, place) => ({
  id: place + 1,
  name,
}))

type Row = [id: number, category: number, daysOld: number, title: string]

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
]

/** The newest first. The article tab reads the category's name as `cate_name`, the home tab as `cat_name`. */
export const articles = rows.map(([id, cate_id, daysOld, title]): ArticleSummary & { cate_id: number } => {
  const { name } = articleCategories[cate_id - 1]
  const img = `/assets-server/article/${id}.png`
  return { id, title, img, cate_id, cate_name: name, cat_name: name, create_time: day(-daysOld) }
})
