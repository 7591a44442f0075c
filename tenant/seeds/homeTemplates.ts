import { nowhere, toArticle, toBankCategory, toCourses, toExams, toPage, toProduct, toTab } from './templateLinks.ts'
import {
  articleCard,
  carousel,
  courseTabs,
  cube,
  icons,
  lists,
  notice,
  search,
  widget,
  type Icon,
} from './templateWidgets.ts'

const learning: Icon[] = [
  ['精讲课程', 'course', toCourses(3)],
  ['智能题库', 'bank', toTab('StudyCenterPage')],
  ['全真模考', 'exam', toExams(10)],
  ['训练营', 'camp', toPage('shopPackage/trainCampListPage/trainCampListPage')],
  ['打卡督学', 'clock', toPage('otherPackage/clockListPage/clockListPage')],
]

export const shopHome = [
  search,
  carousel(
    ['banner/1', toProduct(403)],
    ['banner/3', toProduct(501)],
    ['banner/2', toCourses(6)],
    ['banner/4', nowhere],
  ),
  icons([
    ...learning,
    ['名师直播', 'live', toCourses(6)],
    ['取证班级', 'class', toPage('shopPackage/classListPage/classListPage')],
    ['教材商城', 'shop', toTab('ShopCenterPage')],
    ['领券中心', 'coupon', toPage('shopPackage/couponCenterPage/couponCenterPage')],
    ['报考指南', 'information', toArticle(1)],
  ]),
  notice('新学员领券立减 20 元，入门课免费学', '#8A5A2B', '#FFFAF2'),
  widget('couponswitching'),
  lists.seckills('今日秒杀', 'sideways', [102, 305, 104, 201, 701]),
  courseTabs({
    笔试精讲: [301, 302, 303],
    面试通关: [305, 306, 307],
    讲解示范: [312, 313, 314],
    入门速记: [308, 309, 310],
  }),
  cube(['cube/1', toProduct(901)], ['cube/2', toBankCategory(43)], ['cube/3', toProduct(1201)]),
  lists.classes('取证班级', 'rows', [401, 402, 403]),
  lists.goods('教材与装备', 'twoColumns', [101, 102, 105, 106]),
  lists.discounts('限时折扣', 'rows', [302, 105]),
  articleCard('备考资讯', [1, 2, 3]),
]

export const collegeHome = [
  search,
  carousel(['banner/4', nowhere], ['banner/3', toProduct(501)], ['banner/5', toProduct(1101)]),
  icons([
    ...learning,
    ['能力测评', 'assess', toPage('otherPackage/assessCenterPage/assessListPage')],
    ['面试题库', 'feedback', toProduct(503)],
    ['我的课程', 'study', toPage('userPackage/MyStudyPage/MyStudyPage')],
    ['我的证书', 'certificate', toPage('userPackage/MyCertsPage/MyCertsPage')],
    ['报考指南', 'information', toArticle(1)],
  ]),
  notice('请新同学在开课两周内完成入学摸底考试', '#2456C8', '#F1F5FF'),
  lists.courses('本学期课程', 'twoColumns', [303, 304, 310, 311]),
  lists.banks('配套题库', 'rows', [501, 502, 503]),
  lists.camps('集训营', 'rows', [901, 902]),
  lists.exams('近期考试', 'rows', [1003, 1001, 1004]),
  lists.clockIns('每日打卡', 'rows', [1101, 1102]),
  lists.assessments('能力测评', 'twoColumns', [1201, 1202]),
  articleCard('学院资讯', [1, 2, 3]),
]
