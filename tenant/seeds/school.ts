import type { School } from '../state/school.ts'
import { campuses, regions } from './campuses.ts'
import { createClassTimes } from './classTimes.ts'
import { section } from './descriptions.ts'
import { bargains, cardActivities, schoolCards } from './schoolCards.ts'
import { schoolCourses } from './schoolCourses.ts'
import { schoolTeachers } from './schoolTeachers.ts'

const rules = [
  section('预约', [
    '开课前都可以预约，约满后有人取消，名额会立刻放出来。',
    '人数不足、无法开课时，提前两小时通知并全额退回。',
  ]),
  section('签到', ['上课当天在“我的”里签到，也可以扫教室门口的二维码。', '迟到二十分钟以上，请先在门外等老师示意。']),
  section('取消', ['开课四小时前取消，费用或次数全部退回。', '四小时以内取消，或没有到课，按已上课计算。']),
].join('')

/** The schools for guides to be, with their timetables from today on. */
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
})
