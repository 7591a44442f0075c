import type { Loose } from '@/common/api/records'
import { goPageWithLogin, goPageWithShareId } from '@/common/utils/goPage'

/** The pages that the rows of the booking pages lead to. */

export const openCourse = (id: Loose, shop_id?: Loose) =>
  goPageWithShareId({ url: '/pages/schedulePackage/appointmentDetailPage/courseDetailPage', params: { id, shop_id } })

export const openTeacher = (id: Loose, shop_id?: Loose) =>
  goPageWithShareId({ url: '/pages/schedulePackage/teacherHomePage/teacherHomePage', params: { id, shop_id } })

export const openCampus = (id: Loose) =>
  goPageWithShareId({ url: '/pages/schedulePackage/schoolHomePage/schoolHomePage', params: { id } })

/** A pack is bought whole, so it opens without a day. */
export const openPack = (id: Loose, shop_id?: Loose) =>
  goPageWithLogin({
    url: '/pages/schedulePackage/appointmentDetailPage/appointmentDetailPage',
    params: { id, date: '', shop_id },
  })

export const openMemberCard = (id: Loose) =>
  goPageWithLogin({ url: '/pages/schedulePackage/userCardDetailPage/userCardDetailPage', params: { id } })

/** The tab where cards, activities and bargains are sold. It may lie on a page of its own, with a way back. */
export const openOffers = (type: 'reLaunch' | 'navigateTo' = 'reLaunch') =>
  goPageWithShareId({ url: '/pages/mainPackage/BuyCourseCenterPage/BuyCourseCenterPage', type })

/** A class of a timetable on its day. */
export const openClassTime = (id: Loose, shop_id?: Loose, date?: string) =>
  goPageWithShareId({
    url: '/pages/schedulePackage/appointmentDetailPage/appointmentDetailPage',
    params: { id, shop_id, date },
  })

export const openActivity = (id: Loose) =>
  goPageWithLogin({ url: '/pages/schedulePackage/activityDetailPage/activityDetailPage', params: { id } })

export const openBargain = (id: Loose) =>
  goPageWithLogin({ url: '/pages/schedulePackage/bargainDetailPage/bargainDetailPage', params: { id } })

/** Somebody's own booking. */
export const openBooking = (id: Loose) =>
  goPageWithLogin({ url: '/pages/schedulePackage/MyOrderDetailPage/MyOrderDetailPage', params: { id } })

/** Where he says how the class was. Its id is the booking's. */
export const openClassReview = (id: Loose) =>
  goPageWithLogin({ url: '/pages/schedulePackage/toCommentPage/toCommentPage', params: { id } })
