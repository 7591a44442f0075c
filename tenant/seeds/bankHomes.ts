import type { BankHome, BankNavItem } from '../../src/common/api/questionBank'

interface Home {
  test_info: BankHome['test_info']
  /** Ids of products: recommended ones, and the exams and clock-in products to take after studying. */
  recommended: number[]
  tasks: number[]
}

/** The settings of each bank's home page, by bank id. */
export const homes: Record<number, Home> = {
  501: {
    test_info: { name: '全国导游资格考试', diff_day: 46 },
    recommended: [301, 801, 102],
    tasks: [1101, 1001, 1002],
  },
  502: { test_info: { name: '云南省导游资格考试', diff_day: 128 }, recommended: [304, 103], tasks: [1102] },
  503: { test_info: { name: '导游资格考试面试', diff_day: 0 }, recommended: [306], tasks: [1006] },
  504: { test_info: null, recommended: [], tasks: [] },
}

/** The menu of the study centre. Most pages have an id that the app knows; the others are linked by path. */
const entries: [name: string, sign: string, page: string, id?: number, productType?: number][] = [
  ['章节练习', 'study', 'examPackage/chapterListPage/chapterListPage', 142],
  ['模拟考试', 'exam', 'examPackage/moniexamListPage/moniexamListPage', 143],
  ['每日一练', 'clock', 'examPackage/priacticeDayListPage/priacticeDayListPage', 144],
  ['历年真题', 'file', 'examPackage/examHistoryListPage/examHistoryListPage'],
  ['错题巩固', 'wrong', 'examPackage/practiceWrongListPage/practiceWrongListPage', 146],

  ['猜你会错', 'target', 'examPackage/guessWrongPage/guessWrongPage', 145],
  ['抗遗忘训练', 'memory', 'examPackage/weakImprovementPage/weakForgetPage', 157],
  ['我的收藏', 'star', 'examPackage/qustionCollectListPage/qustionCollectListPage', 149],
  ['我的笔记', 'pencil', 'examPackage/examCenterPage/MyNotePage', 148],
  ['做题记录', 'time', 'userPackage/MyPracticeHistoryPage/MyPracticeHistoryPage', 147],

  ['往期日练', 'calendar', 'examPackage/EverydayStudyPage/EverydayStudyPage'],
  ['数据报告', 'assess', 'reportPackage/questionReportPage/questionReportPage', 160],
  ['排行榜', 'member', 'examPackage/questionRankPage/questionRankPage', 150],
  ['精讲课程', 'course', 'shopPackage/courseListPage/courseListPage', 0, 3],
  ['题库设置', 'settings', 'examPackage/questionSetPage/questionSetPage', 151],
]

export const entriesOf = (bank: number) =>
  entries.map(([name, sign, page, id = 0, default_param]): BankNavItem => ({
    name,
    icon: `/assets-server/entry/${sign}.png`,
    pageInfo: { type: id ? 4 : 1, id, path_url: `/pages/${page}`, default_param },
    page_param: bank,
  }))
