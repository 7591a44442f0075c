import { apiQuestionJoinQuestionLastID } from '@/common/api/question'
import { orRefused } from '@/common/api/request'
import { ProductType, type Loose } from '@/common/api/records'
import { userStore } from '@/common/store/user_store'
import { unseen } from '@/platform/errors'
import { presentPage, reLaunch } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { studyTab } from '@/routes'
import { goPageWithShareId } from './goPage'
import { oneAtATime } from './oneAtATime'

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

/** Opens a product by its kind, and ends when its page is there. Kinds that the app doesn't know open nothing. */
export async function goProduct(id: Loose, product_type: Loose) {
  console.info(`${id}|${product_type}`)
  const url = detailPages[Number(product_type)]
  if (url) await goPageWithShareId({ url, params: { id } })
  else if (Number(product_type) === ProductType.questionBank) await unseen(openBank(id))
}

/** A question bank is no page: it becomes the current bank, and the question-bank tab opens on it. */
const openBank = oneAtATime(async (id: Loose) => {
  const page = presentPage()
  if (userStore().isLogin) {
    await orRefused(apiQuestionJoinQuestionLastID({ id }))
  } else {
    storage.set('q_id', id)
  }
  await page.ifOnTop(() => reLaunch(studyTab))
})
