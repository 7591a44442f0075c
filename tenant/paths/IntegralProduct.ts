import type { IntegralProductPaths } from '../../src/common/api/IntegralProduct'
import { isSame, pageOf } from '../rules/rows.ts'
import { pointsGoods } from '../seeds/pointsGoods.ts'
import type { Handlers } from './handlers.ts'

export const integralProduct: Handlers<IntegralProductPaths> = {
  '/IntegralProduct/list': ({ goods_type, ...page }, { me }) => {
    me()
    const rows = pointsGoods.filter((each) => !Number(goods_type) || isSame(each.goods_type, goods_type))
    return pageOf(rows, page)
  },
}
