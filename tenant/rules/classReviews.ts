import type { ReviewPart, ScheduleCommentRecord } from '../../src/common/api/ScheduleComment'
import type { Loose } from '../../src/common/api/records'
import type { CampusRecord } from '../../src/common/api/scheduleIndex'
import { ScheduleOrderStatus } from '../../src/common/api/statuses.ts'
import type { Campus, ClassReview, ClassTime } from '../state/school.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { publicProfileOf } from './accounts.ts'
import { setStatus } from './bookings.ts'
import { now } from './dates.ts'
import { masked } from './reviews.ts'
import { isSame, Refused, rowOf } from './rows.ts'

/**
 * The things that users review, by the type in the request, and where a class names them. The review of a teacher goes
 * to the first one.
 */
const targets = {
  1: { part: 'course', idOf: ({ course }: ClassTime) => course },
  2: { part: 'teacher', idOf: ({ teachers }: ClassTime) => teachers[0] },
  3: { part: 'school', idOf: ({ campuses }: ClassTime) => campuses[0] },
} as const

/** All reviews of a course, a teacher or a campus, latest first. */
export function classReviewsOf({ users, school }: World, type: Loose, id?: Loose): ScheduleCommentRecord[] {
  const target = targets[Number(type) as keyof typeof targets]
  if (!target) return []
  return users
    .flatMap((user) => {
      const { avatar, nickname_two } = publicProfileOf(user)
      return user.has.bookings.flatMap(({ classTime, reviews }) => {
        if (!reviews || !isSame(target.idOf(rowOf(school.classTimes, classTime)), id)) return []
        const face = { avatar, nickname_two: masked(nickname_two) }
        return [{ ...reviews[target.part], create_time: reviews.create_time, user: face }]
      })
    })
    .sort((a, b) => b.create_time.localeCompare(a.create_time))
}

/**
 * Saves a learner's review of a class. Learners can review a class once, after they have signed in to it. The classes
 * of a pack are reviewed one by one.
 */
export function reviewClass(user: User, id: Loose | undefined, parts: ReviewPart[]) {
  const booking = rowOf(user.has.bookings, id)
  if (!booking.date) throw new Refused('请逐节评价课包里的课程')
  if (booking.status !== ScheduleOrderStatus.toReview)
    throw new Refused(booking.status === ScheduleOrderStatus.done ? '该课程已评价' : '签到后才能评价')
  const verdictOn = (type: ReviewPart['type']): ClassReview => {
    const part = parts.find((each) => each.type === type)
    if (!part?.content) throw new Refused('请填写评价内容哦')
    return { score: Math.min(5, Math.max(1, part.score)), content: part.content, imgs: part.image.slice(0, 3) }
  }
  const reviews = { teacher: verdictOn(1), course: verdictOn(2), school: verdictOn(3) }
  booking.reviews = { ...reviews, create_time: now().slice(0, 16) }
  setStatus(user, booking, ScheduleOrderStatus.done)
}

/** A campus as the lists show it, with its average score. */
export function campusRowOf(world: World, campus: Campus): CampusRecord {
  const scores = classReviewsOf(world, 3, campus.id).map(({ score }) => Number(score))
  const sum = scores.reduce((total, score) => total + score, 0)
  const { id, name, cover_img, distance, shop_hours, address } = campus
  const comment_score = scores.length ? Math.round(sum / scores.length) : 0
  return { id, name, cover_img, distance, shop_hours, address, comment_score, comment_count: scores.length }
}
