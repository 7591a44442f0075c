/*
 * Assembles the school's seed record from the tables of campuses, courses, teachers and cards and
 * from the texts built here. The timetable is made anew on each call of `createSchool`, while the
 * imported tables go in by reference, so schools from two calls share them and a change made in
 * place shows in both.
 */
import type { School } from '../state/school.ts'
import { campuses, regions } from './campuses.ts'
import { bargains, cardActivities } from './cardOffers.ts'
import { createClassTimes } from './classTimes.ts'
import { section } from './descriptions.ts'
import { schoolCards } from './schoolCards.ts'
import { schoolCourses } from './schoolCourses.ts'
import { schoolTeachers } from './schoolTeachers.ts'

/**
 * The four-hour limit is repeated in `late` in `schoolCards.ts` and in a school message, so change
 * them together.
 */
const rules = [
  section('预约', [
    '开课前都可以预约，约满后有人取消，名额会立刻放出来。',
    '人数不足、无法开课时，提前两小时通知并全额退回。',
  ]),
  section('签到', [
    '上课前一天起可以在“我的”里签到，也可以到了以后扫教室门口的二维码。',
    '迟到二十分钟以上，请先在门外等老师示意。',
  ]),
  section('取消', ['开课四小时前取消，费用或次数全部退回。', '四小时以内取消，或没有到课，按已上课计算。']),
].join('')

/**
 * Joined with an empty string because the default separator would put commas between the sections.
 */
const bookingAgreement = [
  section('预约成立', ['付款成功或用卡抵扣后，席位为您保留。', '未付款的预约可以随时取消，取消后席位立刻放出来。']),
  section('上课', ['请提前十分钟到教室，凭手机签到。', '席位可以带朋友一起来，不能转卖。']),
  section('退款', ['课程由校区取消的，全额退回。', '您申请取消的，按取消与退款规则办理，原路退回。']),
].join('')

/**
 * A single section, so there is nothing to join.
 */
const cardRules = section('用卡说明', [
  '购买以后，在“我的”的会员卡包里查看剩余次数、余额和有效期。',
  '预约时选择会员卡支付；取消预约，次数或金额退回原卡。',
  '需要退款，请联系校区老师，按未使用的部分退回。',
])

const cardAgreement = [
  section('购买', ['会员卡付款后立即到账，仅限本人的账号使用。', '标有“支持赠课”的会员卡，可以为同行的朋友一起预约。']),
  section('有效期', ['从购买当天或首次使用当天算起，以会员卡的说明为准，过期后不能再预约。']),
  section('退款', ['购买七天内没有使用的，全额退回；已经使用的，按单次原价扣除后退回。']),
].join('')

/** The school for future guides. Its timetables begin today. */
export const createSchool = (): School => ({
  regions,
  campuses,
  teachers: schoolTeachers,
  courses: schoolCourses,
  classTimes: createClassTimes(),
  cards: schoolCards,
  activities: cardActivities,
  bargains,
  rules,
  cardRules,
  cardAgreement,
  bookingAgreement,
  refundReasons: ['临时有事，来不了', '约错了时间', '想换一位老师', '想换一门课程', '身体不舒服', '其他原因'],
})
