import { toBankCategory, toPage, toProduct } from './templateLinks.ts'
import {
  band,
  blank,
  caption,
  cube,
  divider,
  icons,
  lists,
  picture,
  row,
  search,
  widget,
  type Icon,
  type Widget,
} from './templateWidgets.ts'

/** The id of this template and of its entry in the navigation list. The tab bar marks the entry only if both are equal. */
export const discoverId = 21

const toCentre = (name: string, folder = name) => toPage(`mainPackage/${folder}/${name}`, 'reLaunch')

const toPack = (id: number) => toPage(`otherPackage/wordCenterPage/wordDetailPage?id=${id}`)

/** Links to all pages that can be tabs (no tab bar has all of them), and to pages that have no other link. */
const channels: Icon[] = [
  ['课程', 'course', toCentre('CourseCenterPage')],
  ['班级', 'class', toCentre('ClassCenterPage')],
  ['直播课', 'live', toCentre('LiveCenterPage', 'CourseCenterPage')],
  ['组合课', 'box', toCentre('GroupCenterPage', 'CourseCenterPage')],
  ['题库', 'bank', toCentre('StudyCenterPage')],
  ['考试', 'exam', toCentre('examCenterPage')],
  ['打卡督学', 'clock', toCentre('clockCenterPage')],
  ['测评', 'assess', toCentre('assessCenterPage')],
  ['商城', 'shop', toCentre('ShopCenterPage')],
  ['限时秒杀', 'seckill', toCentre('SkillCenterPage')],
  ['限时折扣', 'discount', toCentre('DiscountCenterPage')],
  ['多件折扣', 'coupon', toPage('shopPackage/moreDiscountPage/moreDiscountPage')],
  ['购物车', 'cart', toCentre('CartCenterPage')],
  ['资讯', 'information', toCentre('InformationCenterPage')],
  ['问答', 'feedback', toPage('otherPackage/qaCenterPage/qaCenterPage')],
  ['积分中心', 'points', toCentre('IntegralCenterPage')],
  ['推广申请', 'share', toCentre('shareApplyPage')],
  ['训练营', 'camp', toCentre('traincampCenterPage')],
  ['直播课表', 'calendar', toPage('userPackage/LiveClass/LiveClass')],
  ['资料库', 'study', toPage('mainPackage/wordCenterPage/wordCenterPage?id=1302', 'reLaunch')],
  ['习题单', 'pencil', toPack(1301)],
  ['新手清单', 'certificate', toPack(1303)],
  ['会员', 'member', toCentre('UserCenterPage')],
  ['会员赠礼', 'gift', toPage('userPackage/userRightsPage/userRightsPage?id=5&index=5')],
]

const community = (key: string, title: string, describe: string, buttonName: string, n: number) =>
  widget(key, {
    title,
    describe,
    buttonName,
    backColor: '#FFFFFF',
    mainImg: picture(`avatar/${n}`),
    qrcodeImg: picture(`code/${n}`),
  })

type Chapter = [title: string, description: string, widgets: Widget[]]

const chaptersOf = (name: string, logo: string): Chapter[] => [
  [
    '跟着老师学',
    '从第一堂课，到走进考场',
    [
      widget('videoss', {
        src: '/assets-server/video/journey.mp4',
        coverUrl: picture('clip/journey'),
        autoplay: false,
      }),
      lists.liveCourses('名师直播', 'twoColumns', [601, 602], { commoditycorner: true, tagPosition: 0 }),
      lists.classes('取证班级', 'rows', [401, 402, 403]),
      lists.bundles('组合课', 'large', [701], { commodityMargin: 0 }),
      lists.camps('训练营', 'rows', [901, 902]),
      row('live-1', '面试加油站', '讲得出，也答得上', toPack(1305)),
    ],
  ],
  [
    '练出好成绩',
    '每天练一点，考前心里有底',
    [
      cube(['cube/1', toProduct(901)], ['cube/2', toBankCategory(43)], ['cube/3', toProduct(1201)]),
      lists.banks('精选题库', 'sideways', [501, 502, 503, 504]),
      lists.exams('全真模考', 'rows', [1001, 1002, 1011]),
      lists.clockIns('打卡督学', 'rows', [1101, 1102, 1107]),
      lists.assessments('能力测评', 'twoColumns', [1201, 1203]),
      row('assess-0', '测一测，练一练', '看看自己走到哪一步了', toPack(1306)),
    ],
  ],
  [
    '学员福利',
    '先领券，再下单；积分也能换好物',
    [
      widget('couponswitching'),
      lists.seckills('今日秒杀', 'sideways', [102, 305, 104, 201, 701]),
      lists.goods('教材与装备', 'threeColumns', [101, 102, 103, 104, 105, 106]),
      lists.discounts('限时折扣', 'rows', [302, 105]),
      lists.goodsCoupons('超值商品券', 'twoColumns', [1401, 1402, 1403, 1404]),
      lists.pointsGoods('积分好礼', 'sideways', [1, 2, 3, 4, 6]),
      row('coupon-2', '正在优惠', '好书好课，趁现在', toPack(1304)),
    ],
  ],
  [
    '找到我们',
    '备考路上，有人同行',
    [
      widget('follow', { heade: logo, followName: name }),
      community('communitypowder', '备考交流群', '和同学一起打卡，互相答疑', '加入群聊', 4),
      community('communityfriend', '班主任小林', '报名、选课，有问题随时问', '添加好友', 1),
      // These two are for the tenant's other apps. This app must ignore them.
      widget('communitydownloadapp'),
      widget('communitytominiprogram'),
      divider,
      row('bulb-1', '第一次考导游', '免费入门课', toProduct(308)),
      row('address-2', '地方导游基础知识', '按省份选题库', toBankCategory(42)),
      row('member-0', '会员中心', '好课免费学', toPage('mainPackage/UserCenterPage/UserCenterPage', 'redirectTo')),
      row('about-2', `关于${name}`, '了解我们', toPage('userPackage/MyAboutPage/MyAboutPage')),
    ],
  ],
]

/** The template of the tab 发现: the store's card, its channels, and the kinds of widgets that `home` doesn't have. */
export function discover(name: string, logo: string, home: Widget[]) {
  const isNew = ({ component }: Widget) => !home.some((each) => each.component === component)
  return [
    widget('storeinformation', {
      rubiksCubeType: 0,
      name,
      Discount: '陪你从第一题，走到第一次带团',
      headPortrait: logo,
      bakcgroundImg: picture('store/ground'),
    }),
    blank(6),
    search,
    caption('频道'),
    icons(channels),
    ...chaptersOf(name, logo).flatMap(([title, words, widgets]) => [
      blank(16),
      band(title, words),
      ...widgets.filter(isNew),
    ]),
  ]
}
