import type { ReviewPart } from '@/common/api/ScheduleComment'

/** A question about a class: about its teacher, its course or its school. */
export interface Question extends Pick<ReviewPart, 'type'> {
  title: string
  /** What the learner rates with the stars. */
  aspect: string
  placeholder: string
}

export const questions: Question[] = [
  { type: 1, title: '您对老师满意吗？', aspect: '教学专业', placeholder: '请填写您对老师的评价，帮助更多人选择' },
  { type: 2, title: '您对课程满意吗？', aspect: '课程内容', placeholder: '请填写您对课程的评价，帮助更多人选择' },
  { type: 3, title: '您对校区满意吗？', aspect: '场地设施', placeholder: '请填写您对校区的评价，帮助更多人选择' },
]

export const newReview = () => questions.map(({ type }): ReviewPart => ({ type, score: 5, content: '', image: [] }))

/** The text for each number of stars. */
export const scoreWords = ['', '非常差', '比较差', '一般啦', '很好哦', '非常好']
