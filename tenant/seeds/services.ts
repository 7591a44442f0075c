/**
 * Builds the service entries from rows of name, icon and page by adding the fixed start of the
 * icon and page paths. The 15 entries are then cut into a page of eight and a page of seven, with
 * the total beside them. There is one cut only, so any rows after the sixteenth would also land on
 * the second page.
 */
const rows: [name: string, icon: string, page: string][] = [
  ['课程', 'icon_m_kc', 'userPackage/MyStudyPage/MyStudyPage'],
  ['班级', 'icon_m_bj', 'userPackage/MyClassListPage/MyClassListPage'],
  ['题库', 'icon_m_tk', 'userPackage/MyQuestionListPage/MyQuestionListPage'],
  ['训练营', 'index/icon_20', 'userPackage/MyTrainCampPage/MyTrainCampPage'],
  ['考试', 'index/icon_exam_index', 'userPackage/MyStudyPage/MyExamPage'],
  ['打卡', 'index/icon_clock_index', 'userPackage/MyStudyPage/MyClockPage'],
  ['测评', 'icon_assess', 'userPackage/MyAssessListPage/MyAssessListPage'],
  ['证书', 'icon_m_cert', 'userPackage/MyCertsPage/MyCertsPage'],
  ['收藏', 'icon_m_colls', 'userPackage/MyCollectListPage/MyCollectListPage'],
  ['赠品', 'icon_m_gift', 'userPackage/MyGiftPage/MyGiftPage'],
  ['兑换码', 'icon_m_code', 'userPackage/MyExchangePage/MyExchangePage'],
  ['双倍福利', 'icon_m_double', 'userPackage/PackageQrcodeDetail/shareCouponPage'],
  ['我的收益', 'icon_m_income', 'userPackage/MyIncomePage/MyIncomePage'],
  ['我的推广', 'icon_m_share', 'userPackage/MyShareListPage/MyShareListPage'],
  ['下载APP', 'icon_m_app', 'otherPackage/downAppPage/downAppPage'],
]

/**
 * An icon's name may include a folder: `index/icon_20` becomes
 * `/assets-server/frontweb/index/icon_20.png`.
 */
const entries = rows.map(([name, icon, page]) => ({
  name,
  icon: `/assets-server/frontweb/${icon}.png`,
  path_url: `/pages/${page}`,
}))

/** The study services on a shop's "my" tab, with eight entries per page. */
export const services = { list: [entries.slice(0, 8), entries.slice(8)], number: entries.length }
