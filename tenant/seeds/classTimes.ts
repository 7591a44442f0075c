import { day, timeAfter, weekdayOf } from '../rules/dates.ts'
import type { ClassTime, Series } from '../state/school.ts'
import { schoolCourses } from './schoolCourses.ts'

type Row = [
  course: number,
  /** The topic of this class. Empty for private lessons, which only have the course's name. */
  topic: string,
  teachers: number[],
  /** The start, such as 19:00. For private lessons, the time in which they can take place, such as 10:00-17:00. */
  hours: string,
  /** The days of the first classes, counted from the server's start. Each class is then held every week. */
  days: number[],
  seats: number,
  label?: string,
]

/** By campus id. Campus 1 has two special cases: more than one page of group classes tomorrow, and none three days from now. */
const weekly: Record<number, Row[]> = {
  1: [
    [2001, '石林', [101], '09:00', [0, 1, 4], 16, '热门'],
    [2002, '晨间开嗓', [102], '07:30', [0, 1, 2, 4, 5, 6], 12, '每日'],
    [2003, '航班延误与行程变更', [103, 110], '10:40', [1, 2, 5], 12],
    [2001, '滇池与西山', [106, 101], '14:00', [0, 1, 6], 16],
    [2006, '傣族与彝族', [107, 104], '15:50', [1, 4], 24, '带实物'],
    [2005, '开场与自我介绍', [105], '16:30', [1, 5], 10],
    [2004, '两位考官', [101, 103, 110], '19:00', [0, 1, 5], 8, '考前必练'],
    [2003, '客人突发不适', [103], '19:10', [0, 1, 4], 12],
    [2007, '从接机牌到送别词', [103], '13:30', [1, 6], 20],
    [2002, '平翘舌与前后鼻音', [102, 109], '18:00', [1, 2], 12],
    [2008, '', [], '20:30', [0, 1, 2, 4, 5, 6], 30],
    [2001, '丽江古城', [111], '20:00', [1, 5], 16, '特邀老师'],
    [2009, '', [101], '09:00-12:00', [0, 2, 4], 3],
    [2010, '', [103], '14:00-18:00', [0, 2, 5], 4],
    [2011, '', [102], '10:00-17:30', [1, 4], 10],
    [2012, '', [105], '18:00-21:00', [0, 1, 2, 5], 3],
  ],
  2: [
    [2001, '世博园与金殿', [106], '17:30', [0, 2, 4], 20],
    [2002, '零基础第一课', [109], '18:30', [0, 1, 3, 5], 20, '新手'],
    [2003, '证件丢失与失散', [110, 109], '19:10', [1, 2, 6], 16],
    [2008, '', [], '13:00', [0, 1, 2, 3, 5], 40],
    [2010, '', [110], '15:00-18:00', [1, 3], 3],
  ],
  3: [
    [2001, '大理古城，边走边讲', [104], '09:30', [0, 2, 5], 10, '户外'],
    [2006, '白族：三道茶与本主节', [104], '15:00', [1, 4], 10],
    [2009, '', [104], '10:00-12:00', [1, 3], 2],
  ],
  4: [
    [2001, '四方街与木府', [111], '19:00', [0, 3], 12],
    [2007, '旺季怎么带散拼团', [111], '08:30', [1], 12],
  ],
  5: [
    [2001, '都江堰', [112], '09:30', [0, 1, 3, 5], 18, '热门'],
    [2001, '峨眉山与乐山大佛', [112], '14:00', [1, 2, 6], 18],
    [2003, '九寨沟堵车的十一个小时', [113], '19:00', [0, 2, 4], 14],
    [2004, '四川考场', [112, 113], '18:30', [1, 5], 8],
    [2010, '', [112], '10:00-17:00', [0, 2, 4], 7],
  ],
}

type PackRow = [course: number, teachers: number[], campuses: number[], start: string, seats: number, series: Series]

/** The sixth pack has begun. The packs after it are over, and only their learners still see them. */
const packs: PackRow[] = [
  [2013, [101, 103], [1, 2], '19:00', 24, { opensIn: 9, every: 3, count: 12 }],
  [2014, [108, 110], [1], '09:00', 16, { opensIn: 5, every: 1, count: 7 }],
  [2015, [109], [1, 2, 5], '14:00', 40, { opensIn: 12, every: 7, count: 16 }],
  [2016, [105], [1], '19:30', 10, { opensIn: 20, every: 4, count: 8 }],
  [2017, [106], [1, 3], '08:30', 20, { opensIn: 3, every: 1, count: 3 }],
  [2018, [101, 104, 111], [1, 3, 4], '08:00', 12, { opensIn: -6, every: 1, count: 10 }],
  [2017, [106], [3], '08:30', 20, { opensIn: -33, every: 1, count: 3 }],
  [2014, [108, 110], [1], '09:00', 16, { opensIn: -24, every: 1, count: 7 }],
  [2016, [105], [1], '19:30', 10, { opensIn: -90, every: 4, count: 8 }],
]

const courseOf = (id: number) => schoolCourses.find((course) => course.id === id)!

/** Private lessons that start at fixed times, one after the other. For the others, the learner can choose any time. */
const withFixedStarts = [2009, 2011]

function startsOf(first: string, end: string, minutes: number) {
  const starts = [first]
  while (timeAfter(starts.at(-1)!, 2 * minutes) <= end) starts.push(timeAfter(starts.at(-1)!, minutes))
  return starts
}

const room = (campus: number, index: number) =>
  campus === 1 ? `${3 + (index % 2)}0${1 + (index % 3)}教室` : '一号教室'

/** Weekly classes have the ids 1101, 1102, … in the first campus and 1201, … in the second. Packs begin at 1901. */
export function createClassTimes(): ClassTime[] {
  const held = Object.entries(weekly).flatMap(([campus, rows]) =>
    rows.map(([id, topic, teachers, hours, days, seats, label], index): ClassTime => {
      const { name, minutes, class_type } = courseOf(id)
      const [start, end = timeAfter(start, minutes)] = hours.split('-')
      return {
        id: 1001 + 100 * Number(campus) + index,
        course: id,
        title: topic ? `${name}：${topic}` : name,
        campuses: [Number(campus)],
        room: room(Number(campus), index),
        teachers,
        weekdays: days.map((offset) => weekdayOf(day(offset))),
        start,
        end,
        seats,
        minLearners: class_type ? 1 : Math.ceil(seats / 4),
        label: label ?? (class_type ? `${start}-${end}可约` : ''),
        seatsAtOnce: class_type ? 1 : seats > 12 ? 0 : 3,
        starts: withFixedStarts.includes(id) ? startsOf(start, end, minutes) : undefined,
      }
    }),
  )
  const bundled = packs.map(([id, teachers, campuses, start, seats, series], index): ClassTime => {
    const { name, minutes } = courseOf(id)
    const end = timeAfter(start, minutes)
    const kept = { id: 1901 + index, course: id, title: name, campuses, teachers, start, end, seats, series }
    return { ...kept, room: '二号教室', weekdays: [], minLearners: Math.ceil(seats / 3), label: '', seatsAtOnce: 2 }
  })
  return [...held, ...bundled]
}
