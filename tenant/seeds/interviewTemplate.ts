import { band, lists } from './templateWidgets.ts'

/** The id of this template. No tab opens it, only a banner. */
export const interviewId = 22

export const interview = [
  band('从答题到开口', '先写好导游词，再讲给考官听'),
  lists.courses('先学怎么讲', 'twoColumns', [305, 306, 312, 313]),
  lists.camps('再天天开口', 'rows', [902, 910]),
  lists.banks('随时抽问', 'rows', [503]),
  lists.liveCourses('考前模拟', 'large', [602]),
]
