import { family } from './endpoint'
import type { Loose } from './records'

/** A school where classes can be booked. */
export interface CampusRecord {
  id: number
  name: string
  cover_img: string
  /** In kilometres. Empty if the server doesn't know where the user is. */
  distance: Loose
  /** The number of stars. */
  comment_score: Loose
  comment_count: Loose
  shop_hours: string
  address: string
}

/** A position in the coordinates of the tenant's map. */
export interface Position {
  latitude: Loose
  longitude: Loose
}

export interface CampusProfile extends Omit<CampusRecord, 'distance'>, Position {
  /** The number of classes that have been held. */
  course_count: Loose
  tel: string
  /** Rich text. */
  introduce: string
}

/** A course, for which there are class times. */
export interface ScheduleCourseRecord {
  id: number
  name: string
  head_imgs: string[]
  tags?: string[]
  abstract: string
}

/** A region with campuses. */
export interface Region {
  id: number
  code: Loose
  name: string
}

export interface ScheduleIndexPaths {
  /** The first campus is for users who haven't chosen one. */
  '/scheduleIndex/shopList': (sent: {
    longitude?: string
    latitude?: string
    /** A region's code, "0" for all. */
    province_id?: Loose
  }) => CampusRecord[]
  '/scheduleIndex/thirdarea': () => Region[]
  '/scheduleIndex/shopInfo': (sent: { shop_id?: Loose }) => CampusProfile
  /** The banners and courses of a campus on the booking home page. */
  '/ScheduleIndex/index': (sent: { shop_id: Loose }) => { banner: { img: string }[]; course: ScheduleCourseRecord[] }
}

const endpoint = family<ScheduleIndexPaths>()

export const apiScheduleIndexShopList = endpoint('/scheduleIndex/shopList', { login: false })
export const apiScheduleIndexThirdarea = endpoint('/scheduleIndex/thirdarea', { login: false })
export const apiScheduleIndexShopInfo = endpoint('/scheduleIndex/shopInfo', { login: false })
export const apiScheduleIndexIndex = endpoint('/ScheduleIndex/index', { login: false })
