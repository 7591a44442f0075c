import type { Loose } from '../../src/common/api/records'
import type { World } from '../state/world.ts'
import { courseOf, dateOf } from './classTimes.ts'
import { rowOf } from './rows.ts'

interface SharedItem {
  id: number
  name: string
  img: string
  /** The page that shows the item, and the parameters that it needs besides the id. */
  page: string
  more?: { shop_id: number; date?: string }
}

/** Finds an item by its id alone: the request doesn't say what kind of item it is, but no two items have the same id. */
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
