import { goPageWithShareId } from '@/common/utils/goPage'

/** The tab where cards, activities and bargains are sold. */
export const openOffers = () =>
  goPageWithShareId({ url: '/pages/mainPackage/BuyCourseCenterPage/BuyCourseCenterPage', type: 'reLaunch' })
