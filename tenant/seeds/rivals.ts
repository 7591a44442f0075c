import { day } from '../rules/dates.ts'
import { setOf } from '../rules/library.ts'
import { createUser } from '../state/user.ts'
import { library } from './library.ts'
import { seedPractice } from './practices.ts'

/** Sorted by their results, the best first. */
const nicknames = [
  ...['沈知行', '木晓岚', '今年一定要拿到导游证的阿鹏同学', '陈思远', '刀美兰', '顾星河', '许嘉宁', '白露'],
  ...['唐小舟', '韩子墨', '段云舒', '陆行之', '苏晚晴', '罗文博', '岩温', '方可欣'],
  ...['蒋一诺', '邓秋实', '叶青', '彭家乐', '余漫', '卓玛', '曹景明', '夏安'],
]

/**
 * For one chapter of each bank: `least` is how many right answers the last rival has, `step` how many more each rival
 * has than the next. The steps are small, so that one short practice moves the demo user up a place.
 */
const fields = [
  { chapter: 50106, least: 108, step: 3 },
  { chapter: 50201, least: 3, step: 2 },
  { chapter: 50301, least: 2, step: 2 },
  { chapter: 50401, least: 12, step: 2 },
]

/** The marks of all practices that a rival needs for `right` right answers. A wrong answer follows every `run` right ones. */
function roundsFor(right: number, run: number, questions: number) {
  const marks = 'r'.repeat(right).replaceAll('r'.repeat(run), '$&w')
  return marks.match(new RegExp(`.{1,${questions}}`, 'g'))!
}

/** Candidates who fill the banks' rankings. These accounts can't sign in. */
export function createRivals() {
  let practiceId = 8000
  return nicknames.map((nickname, index) => {
    const id = 10201 + index
    const rival = createUser({ id, nickname, avatar: `/assets-server/avatar/${id}.png` })
    rival.has.practices = fields.flatMap(({ chapter, least, step }) => {
      const set = setOf(library, 'chapter', chapter)
      const right = least + step * (nicknames.length - 1 - index)
      return roundsFor(right, 1 + (index % 5), set.questions.length).map((marks, round) =>
        seedPractice(++practiceId, set, marks, day(-round - 1)),
      )
    })
    return rival
  })
}
