import { day } from '../rules/dates.ts'
import { setOf } from '../rules/library.ts'
import { createUser } from '../state/user.ts'
import { readerAt } from './articleComments.ts'
import { plansAt } from './clockWork.ts'
import { examsAt } from './examRecords.ts'
import { library } from './library.ts'
import { seedPractice } from './practices.ts'

/** The first question of the first chapter. */
const question_id = 501010001

/** `note` is the classmate's note on that question, `marks` the answers in the long past paper. */
const rows: [nickname: string, note: string, marks: string][] = [
  ['周雨桐', '4月通过，10月施行。记成“国庆出游，有法可依”。', 'rrrrrrrrrrrrr'],
  ['和丽春', '题目问的是施行，不是通过，我第一遍就选了B。', 'rrrrrrrrrwrrr'],
  ['马骏', '《旅行社条例》是2009年5月1日，比《旅游法》早四年。', 'rwrrrrrwrrrrr'],
  ['杨帆', '《旅游法》是全国人大常委会通过的法律，效力高于条例和办法。', 'rrrrrwrrwrrrw'],
  ['想带团去看遍祖国大好河山的小段同学', '法律、行政法规、部门规章各记一个日期：2013、2009、2018。', 'wrrrrrwrrrwrr'],
  ['玉香', '《导游管理办法》是部门规章，2018年元旦起施行。', 'rrwrrwrrrwrrr'],
  ['赵一鸣', '2016年和2018年都修正过，但施行日期不变。', 'rwrwrrwrrrrwr'],
  ['孙悦', '总则里的立法目的也常考，第一条要读熟。', 'wrrwrwrrwrrrw'],
  ['李承泽', '日期题我都抄在一张卡片上，考前过一遍。', 'rrwrwwrwrrwwr'],
  ['何静', '施行日期一般写在法律的最后一条。', 'wwrrrrwrwwrwr'],
  ['高远', '《导游人员管理条例》也是10月1日施行，不过是1999年。', 'rwwrwwrrwrw-w'],
  ['林小满', '第二遍终于做对了，打卡。', 'wrw-rwwrwr--w'],
]

/** Candidates who fill the public notes and the rankings. These accounts can't sign in. */
export const createClassmates = () =>
  rows.map(([nickname, content, marks], index) => {
    const id = 10101 + index
    const date = day(-index - 2)
    const classmate = createUser({ id, nickname, avatar: `/assets-server/avatar/${id}.png` })
    const { has } = classmate
    // Some have invited friends.
    has.invited = Array.from({ length: index % 4 }, (_, friend) => 10201 + index * 3 + friend)
    const note = { question_id, product_id: 501, practice_id: 0, create_time: `${date} 21:08:00` }
    has.notes = [{ ...note, id: 6101 + index, content, isPublic: true }]
    // Each likes the notes of all earlier classmates.
    has.likedNotes = Array.from({ length: index }, (_, before) => 6101 + before)
    has.aiVotes = [{ question_id, like_type: index % 6 ? 1 : 2 }]
    const { practices, likedExams } = examsAt(index)
    const followed = plansAt(index)
    has.practices = [
      seedPractice(7401 + index, setOf(library, 'practice', 501004), marks, date),
      ...practices,
      ...followed.practices,
    ]
    has.likedExams = likedExams
    has.clockIns = followed.clockIns
    has.likedClockIns = followed.liked
    Object.assign(has, readerAt(index))
    return classmate
  })
