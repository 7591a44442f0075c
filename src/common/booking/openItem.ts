import type { Loose } from '@/common/api/records'
import { goPageWithLogin, goPageWithShareId } from '@/common/utils/goPage'

export const openCourse = (id: Loose, shop_id?: Loose) =>
  goPageWithShareId({ url: '/pages/schedulePackage/appointmentDetailPage/courseDetailPage', params: { id, shop_id } })

export const openTeacher = (id: Loose, shop_id?: Loose) =>
  goPageWithShareId({ url: '/pages/schedulePackage/teacherHomePage/teacherHomePage', params: { id, shop_id } })

export const openCampus = (id: Loose) =>
  goPageWithShareId({ url: '/pages/schedulePackage/schoolHomePage/schoolHomePage', params: { id } })

/** A pack opens without a day, because the user buys all its classes together. */
export const openPack = (id: Loose, shop_id?: Loose) =>
  goPageWithLogin({
    url: '/pages/schedulePackage/appointmentDetailPage/appointmentDetailPage',
    params: { id, date: '', shop_id },
  })

export const openMemberCard = (id: Loose) =>
  goPageWithLogin({ url: '/pages/schedulePackage/userCardDetailPage/userCardDetailPage', params: { id } })

/**
 * Opens the tab that sells cards, activities and bargains. With `navigateTo` it opens above the current page, so that the user
 * can go back.
 */
export const openOffers = (type: 'reLaunch' | 'navigateTo' = 'reLaunch') =>
  goPageWithShareId({ url: '/pages/mainPackage/BuyCourseCenterPage/BuyCourseCenterPage', type })

/** Opens a class from a timetable, on its day. */
export const openClassTime = (id: Loose, shop_id?: Loose, date?: string) =>
  goPageWithShareId({
    url: '/pages/schedulePackage/appointmentDetailPage/appointmentDetailPage',
    params: { id, shop_id, date },
  })

export const openActivity = (id: Loose) =>
  goPageWithLogin({ url: '/pages/schedulePackage/activityDetailPage/activityDetailPage', params: { id } })

export const openBargain = (id: Loose) =>
  goPageWithLogin({ url: '/pages/schedulePackage/bargainDetailPage/bargainDetailPage', params: { id } })

/** Opens one of the user's bookings. */
export const openBooking = (id: Loose) =>
  goPageWithLogin({ url: '/pages/schedulePackage/MyOrderDetailPage/MyOrderDetailPage', params: { id } })

/** Opens the page on which the user reviews a class. `id` is the id of the booking. */
export const openClassReview = (id: Loose) =>
  goPageWithLogin({ url: '/pages/schedulePackage/toCommentPage/toCommentPage', params: { id } })
