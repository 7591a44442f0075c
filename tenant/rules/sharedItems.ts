import type { Loose } from '../../src/common/api/records'
import type { World } from '../state/world.ts'
import { courseOf, dateOf } from './classTimes.ts'
import { rowOf } from './rows.ts'

interface SharedItem {
  id: number
  name: string
  img: string
  /** Its page among those of the school, and what that needs besides the id. */
  page: string
  more?: { shop_id: number; date?: string }
}

/** Nobody says what an id means: class times, courses, cards and offers have ids of their own. */
export function sharedItemOf(world: World, id?: Loose) {
  const { classTimes, courses, cards, activities, bargains } = world.school
  const items: SharedItem[] = [
    ...classTimes.map((each) => ({
      id: each.id,
      name: each.title,
      img: courseOf(world, each).head_imgs[0],
      page: 'appointmentDetailPage/appointmentDetailPage',
      more: { shop_id: each.campuses[0], ...(!each.series && { date: dateOf(world, each) }) },
    })),
    ...courses.map(({ id, name, head_imgs }) => ({
      id,
      name,
      img: head_imgs[0],
      page: 'appointmentDetailPage/courseDetailPage',
      more: { shop_id: classTimes.find(({ course }) => course === id)!.campuses[0] },
    })),
    ...cards.map(({ id, name, cover }) => ({ id, name, img: cover, page: 'userCardDetailPage/userCardDetailPage' })),
    ...activities.map(({ id, name, poster_img }) => ({
      id,
      name,
      img: poster_img,
      page: 'activityDetailPage/activityDetailPage',
    })),
    ...bargains.map(({ id, name, poster_img }) => ({
      id,
      name,
      img: poster_img,
      page: 'bargainDetailPage/bargainDetailPage',
    })),
  ]
  return rowOf(items, id)
}
