import { family } from './endpoint'
import type { Loose } from './records'

/** A school where classes can be booked. */
export interface CampusRecord {
  id: number
  name: string
  cover_img: string
  /** Kilometres; empty when the server doesn't know where the user is. */
  distance: Loose
  /** Whole points, as many as stars. */
  comment_score: Loose
  comment_count: Loose
  shop_hours: string
  address: string
}

/** Where something lies, in the coordinates of the tenant's map. */
export interface Position {
  latitude: Loose
  longitude: Loose
}

export interface CampusProfile extends Omit<CampusRecord, 'distance'>, Position {
  /** The classes that were held. */
  course_count: Loose
  tel: string
  /** Rich text. */
  introduce: string
}

/** What class times are held of. */
export interface ScheduleCourseRecord {
  id: number
  name: string
  head_imgs: string[]
  tags?: string[]
  abstract: string
}

/** A part of the country in which there are campuses. */
export interface Region {
  id: number
  code: Loose
  name: string
}

export interface ScheduleIndexPaths {
  /** The first campus is the one for who hasn't chosen any. */
  '/scheduleIndex/shopList': (sent: {
    longitude?: string
    latitude?: string
    /** A region's code, "0" for all. */
    province_id?: Loose
  }) => CampusRecord[]
  '/scheduleIndex/thirdarea': () => Region[]
  '/scheduleIndex/shopInfo': (sent: { shop_id?: Loose }) => CampusProfile
  /** What the booking home shows of a campus. */
  '/ScheduleIndex/index': (sent: { shop_id: Loose }) => { banner: { img: string }[]; course: ScheduleCourseRecord[] }
}

const endpoint = family<ScheduleIndexPaths>()

export const apiScheduleIndexShopList = endpoint('/scheduleIndex/shopList', { login: false })
export const apiScheduleIndexThirdarea = endpoint('/scheduleIndex/thirdarea', { login: false })
export const apiScheduleIndexShopInfo = endpoint('/scheduleIndex/shopInfo', { login: false })
export const apiScheduleIndexIndex = endpoint('/ScheduleIndex/index', { login: false })
