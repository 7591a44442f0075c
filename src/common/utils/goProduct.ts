import { apiQuestionJoinQuestionLastID } from '@/common/api/question'
import { orRefused } from '@/common/api/request'
import { ProductType, type Loose } from '@/common/api/records'
import { userStore } from '@/common/store/user_store'
import { unseen } from '@/platform/errors'
import { reLaunch } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { studyTab } from '@/routes'
import { goPageWithShareId } from './goPage'

const detailPages: Record<number, string> = {
  [ProductType.cartGoods]: '/pages/shopPackage/ShopDetailPage/GoodsDetailPage',
  [ProductType.goods]: '/pages/shopPackage/ShopDetailPage/GoodsDetailPage',
  [ProductType.course]: '/pages/shopPackage/ShopDetailPage/ShopDetailPage',
  [ProductType.class]: '/pages/shopPackage/ShopDetailPage/ClassDetailPage',
  [ProductType.liveCourse]: '/pages/shopPackage/ShopDetailPage/ShopDetailPage',
  [ProductType.bundle]: '/pages/shopPackage/ShopDetailPage/ShopDetailPage',
  [ProductType.questionSet]: '/pages/shopPackage/ShopDetailPage/ShopDetailPage',
  [ProductType.trainingCamp]: '/pages/shopPackage/ShopDetailPage/TrainingCampPage',
  [ProductType.exam]: '/pages/otherPackage/examDetailPage/examDetailPage',
  [ProductType.clockIn]: '/pages/otherPackage/clockDetailPage/clockDetailPage',
  [ProductType.assessment]: '/pages/otherPackage/assessCenterPage/assessDetailPage',
}

/** Opens a product by its kind. Kinds that the app doesn't know open nothing. */
export function goProduct(id: Loose, product_type: Loose) {
  console.info(`${id}|${product_type}`)
  if (Number(product_type) === ProductType.questionBank) return unseen(openBank(id))
  const url = detailPages[Number(product_type)]
  if (url) goPageWithShareId({ url, params: { id } })
}

/** A question bank is no page: it becomes the current bank, and the question-bank tab opens on it. */
async function openBank(id: Loose) {
  if (userStore().isLogin) {
    await orRefused(apiQuestionJoinQuestionLastID({ id }))
  } else {
    storage.set('q_id', id)
  }
  await reLaunch(studyTab)
}
