import type { TenantSettings } from '../../src/common/api/indexFamily'
import type { World } from '../state/world.ts'
import { opening, popupsAfterPayment, popupsOnTabs } from './adverts.ts'
import { createCoupons, createSharedCoupons } from './benefits.ts'
import { seedCardOrders } from './cardOrders.ts'
import { createClassmates } from './classmates.ts'
import { createGiftPackages, createOutsideOrders } from './giftPackages.ts'
import { createGiveaways } from './giveaways.ts'
import { goodsCoupons } from './goodsCoupons.ts'
import { invitations } from './invitations.ts'
import { kinds, type Kind, type KindName } from './kinds.ts'
import { library } from './library.ts'
import { createLevels, createSavingsCards } from './membership.ts'
import { navigation } from './navigation.ts'
import { createPeople } from './people.ts'
import { catalogue, createStock } from './products.ts'
import { createPointsGoods } from './pointsGoods.ts'
import { pointsTasks } from './pointsTasks.ts'
import { createRechargePackages } from './rechargePackages.ts'
import { createRedeemCodes } from './redeemCodes.ts'
import { createRivals } from './rivals.ts'
import { createSchool } from './school.ts'
import { seedBookings } from './schoolBookings.ts'
import { createSchoolMessages } from './schoolMessages.ts'
import { discover, discoverId } from './discoverTemplate.ts'
import { interview, interviewId } from './interviewTemplate.ts'
import { template } from './templateWidgets.ts'

const settingsOf = ({ settings }: Kind): TenantSettings => ({
  question_has_img: 1,
  question_count_show: 1,
  service_info: { tel_default: 1, tel: '4008001234', work_weixin_link: '' },
  service_open: 1,
  service_tel: '4008001234',
  member_savings_top: 1,
  ios_need_address: 0,
  article_comment_open: 1,
  footer_logo: '',
  beian_info: '滇ICP备2025000001号',
  copyright: settings.appname,
  integral_agreement: [
    '<p><b>如何获得积分</b></p><p>每日签到、完成任务、购买商品或纠错被采纳，都可以获得积分。</p><br>',
    '<p><b>如何使用积分</b></p><p>积分可以兑换实物、优惠券、课程和会员体验卡，兑完即止。</p><br>',
    '<p><b>注意事项</b></p><p>积分不能提现或转赠，兑换成功后不予退回。</p>',
  ].join(''),
  ...settings,
})

const longTexts = {
  about_us: [
    '<h3>关于我们</h3><p>我们陪伴导游资格考试的考生，从第一道题到拿到证书。</p><br>',
    '<p><b>我们做什么</b></p><p>题库、历年真题、模拟考试和专项训练，帮您把四科笔试练扎实；精讲课、直播和训练营，陪您准备面试。</p><br>',
    '<p><b>谁在教</b></p><p>老师都持有导游证，也都带过团。每道题的解析由两位老师写好、互相核对，大纲更新后会重新修订。</p><br>',
    '<p><b>联系我们</b></p><p>客服电话 400-800-1234，每天 9:00 至 21:00 有人接听。</p>',
  ].join(''),
  user_agreement: [
    '<h3>用户协议</h3><p>注册账号即表示您同意按照本协议使用本应用的课程、题库和商品。</p><br>',
    '<p><b>账号</b></p><p>一个手机号对应一个账号，仅供本人学习使用。请妥善保管密码和验证码，不要出借或转让账号。</p><br>',
    '<p><b>课程与题库</b></p><p>购买后可在有效期内反复学习。内容受著作权保护，请不要录制、转售或公开传播。</p><br>',
    '<p><b>订单与售后</b></p><p>价格以提交订单时显示的为准。需要退款或退换商品时，请在订单详情中申请售后。</p><br>',
    '<p><b>协议的更新</b></p><p>协议如有重要变化，我们会在应用内提前通知。您不同意新的内容，可以停止使用并注销账号。</p>',
  ].join(''),
  privacy_agreement: [
    '<h3>隐私协议</h3><p>我们只收集学习和交易所必需的信息，并且不会出售给任何人。</p><br>',
    '<p><b>我们收集什么</b></p><p>注册时的手机号，学习中的答题记录和进度，购买商品时的订单和收货地址。</p><br>',
    '<p><b>用来做什么</b></p><p>保存您的学习进度，推荐适合您的练习，配送商品和处理售后。</p><br>',
    '<p><b>手机权限</b></p><p>只有在您拍照、录音或查找附近校区时，我们才会请求相机、麦克风和位置权限。拒绝后，其他功能照常使用。</p><br>',
    '<p><b>您的权利</b></p><p>您可以随时查看和修改个人资料，也可以联系客服注销账号、删除数据。</p>',
  ].join(''),
  member_agreement: [
    '<p><b>开通与续费</b></p><p>付款成功后立即开通，权益保留到有效期的最后一天。有效期内续费，从原到期日往后顺延，不会自动扣费。</p><br>',
    '<p><b>会员权益</b></p><p>权益以开通时会员页的说明为准。专属商品在有效期内免费使用，赠送的课程、题库和优惠券到期后仍归您所有。</p><br>',
    '<p><b>省钱卡</b></p><p>省钱卡从开通当天起按周发券，每周的优惠券只能在当周领取，过期不补。</p><br>',
    '<p><b>退款</b></p><p>会员和省钱卡是虚拟商品，开通后不予退款。遇到问题请联系客服。</p>',
  ].join(''),
  recharge_agreement: '<h3>充值协议</h3><p>充值余额可用于购买本店的全部商品，不可提现。</p>',
}

/** Creates a tenant with its first contents. */
export function createWorld(name: KindName, { tabPopups = true } = {}): World {
  const kind: Kind = kinds[name]
  const settings = settingsOf(kind)
  const people = createPeople(kind.department)
  const others = [...createClassmates(), ...createRivals()]
  const school = createSchool()
  seedBookings(school, people[0], others)
  const [demoUser, , climber] = people
  seedCardOrders(school, demoUser, climber, others)
  demoUser.has.schoolMessages = createSchoolMessages()
  let lastId = 20_000
  return {
    newId: () => ++lastId,
    settings,
    longTexts,
    navigation: navigation(kind.tabs, settings.color_style.main_color),
    home: kind.isPlain ? { customerHomePage: 2 } : template('首页', 1, kind.home),
    customPages: {
      [discoverId]: template('发现', 0, discover(settings.appname, settings.applogo, kind.home)),
      [interviewId]: template('面试专区', 0, interview),
    },
    advert: opening,
    popups: { ...popupsAfterPayment, ...(tabPopups && popupsOnTabs) },
    users: [...people, ...others],
    school,
    library,
    catalogue,
    stock: createStock(),
    giveaways: createGiveaways(),
    coupons: createCoupons(),
    sharedCoupons: createSharedCoupons(),
    soldCoupons: goodsCoupons,
    invitations,
    giftPackages: createGiftPackages(),
    outsideOrders: createOutsideOrders(),
    pointsGoods: createPointsGoods(),
    pointsTasks,
    rechargePackages: createRechargePackages(),
    levels: createLevels(),
    savingsCards: createSavingsCards(),
    redeemCodes: createRedeemCodes(),
    bills: new Map(),
    advice: [],
    messages: new Map(),
    codes: new Map(),
  }
}
