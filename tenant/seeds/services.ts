const rows: [name: string, icon: string, page: string][] = [
  ['课程', 'icon_m_kc', 'MyStudyPage/MyStudyPage'],
  ['班级', 'icon_m_bj', 'MyClassListPage/MyClassListPage'],
  ['题库', 'icon_m_tk', 'MyQuestionListPage/MyQuestionListPage'],
  ['训练营', 'index/icon_20', 'MyTrainCampPage/MyTrainCampPage'],
  ['考试', 'index/icon_exam_index', 'MyStudyPage/MyExamPage'],
  ['打卡', 'index/icon_clock_index', 'MyStudyPage/MyClockPage'],
  ['测评', 'icon_assess', 'MyAssessListPage/MyAssessListPage'],
  ['证书', 'icon_m_cert', 'MyCertsPage/MyCertsPage'],
  ['收藏', 'icon_m_colls', 'MyCollectListPage/MyCollectListPage'],
  ['赠品', 'icon_m_gift', 'MyGiftPage/MyGiftPage'],
]

const entries = rows.map(([name, icon, page]) => ({
  name,
  icon: `/assets-server/frontweb/${icon}.png`,
  path_url: `/pages/userPackage/${page}`,
}))

/** The study services of a shop's "my" tab, eight to a page. */
export const services = { list: [entries.slice(0, 8), entries.slice(8)], number: entries.length }
