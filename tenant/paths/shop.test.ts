import { describe, expect, it } from 'vitest'
import type { CartLine } from '../../src/common/api/cart'
import type { MultiItemZone, SeckillItem } from '../../src/common/api/product'
import type { ProductSummary } from '../../src/common/api/records'
import { findByMobile, mergeInto } from '../rules/accounts.ts'
import { newcomer, owner, renewWorld, visitor, world } from './testWorld.ts'

const idsOf = (rows: { id: number }[]) => rows.map(({ id }) => id)
const list = (query: object): Promise<ProductSummary[]> => visitor('/product/list', query)
const quote = (product_id: unknown, attr_id: unknown, number = 1) =>
  owner('/order/calcPrice', { product_id, attr_id, number })

describe('a list', () => {
  it.each([
    [{ product_type: 3, cate_id: '', sub_cate_id: 211 }, [301, 309, 318]],
    [{ product_type: '6', cate_id: 21, sub_cate_id: 0 }, [604]],
    [{ product_type: 3, cate_id: 25, sub_cate_id: 0 }, [308, 315]],
    [{ product_type: 5, sub_cate_id: '43' }, [503]],
    [{ product_type: 1, cate_id: 52, keyword: ' 导游 ' }, [104, 105, 110]],
    [{ product_type: 3, page: 3 }, [321, 322, 323, 324, 325]],
  ])('filters by %j', async (query, ids) => {
    expect(idsOf(await list(query))).toEqual(ids)
  })

  it.each([
    ['sort', 'asc', [104, 105, 106, 109, 110]],
    ['choosecat', 'desc', [104, 105, 106, 109, 110]],
    ['create_time', 'desc', [110, 109, 106, 105, 104]],
    ['real_sales', 'desc', [104, 110, 109, 105, 106]],
    ['real_sales', 'asc', [106, 105, 109, 110, 104]],
    // 104 is first because of its seckill price
    ['sort_price', 'asc', [104, 110, 105, 109, 106]],
    ['sort_price', 'desc', [106, 109, 105, 110, 104]],
  ])('sorts by %s, %s', async (sortType, pricesort, ids) => {
    expect(idsOf(await list({ product_type: 1, cate_id: 52, sortType, pricesort }))).toEqual(ids)
  })
})

it('recommends neither the product itself nor sold-out products', async () => {
  world.stock.set(1021, 0)
  expect(idsOf(await visitor('/product/recommend', { product_type: 1, id: '127', count: 4 }))).toEqual([
    104, 101, 108, 111,
  ])
})

it('quotes the same price as the lists and the cart', async () => {
  for (const { id, sale_price } of await list({ limit: 1000 })) {
    expect(Number((await quote(id, id * 10 + 1)).priceData.payAmount), `product ${id}`).toBe(Number(sale_price))
  }
  for (const { gid, spec_id, specs } of (await owner('/cart/list')) as CartLine[]) {
    expect((await quote(gid, spec_id)).priceData.payAmount).toBe(specs[0].sale_price)
  }
})

it('quotes a line with its valid coupons, and a bundle with its contents', async () => {
  expect((await quote(103, 1031, 3)).priceData).toEqual({
    price: '119.40',
    payAmount: '107.46',
    discountAmount: '11.94',
  })
  // The owner has coupon 4101 (from 199), 4102 (books, from 99) and 4103 (some courses, from 258). Coupon 4104 is used.
  expect(idsOf((await quote(103, 1031, 2)).user_coupon)).toEqual([])
  expect(idsOf((await quote(103, 1031, 3)).user_coupon)).toEqual([4102])
  expect(idsOf((await quote(305, 3051)).user_coupon)).toEqual([4103, 4101])
  expect(await quote(702, 7021)).toMatchObject({
    detail_specs: [305, 306, 503].map((id) => ({ product: { id } })),
    product_types: [{ type: 3 }, { type: 5 }],
  })
})

describe('the cart', () => {
  const add = (spec_id: number, number: unknown, product_id = Math.floor(spec_id / 10)) =>
    newcomer('/cart/addcart', { product_id, spec_id, number })
  const pieces = async (user = newcomer) => ((await user('/cart/list')) as CartLine[]).map(({ number }) => number)

  it('adds pieces up to the stock, and changes and removes only the lines of its own user', async () => {
    await add(1033, 1)
    await add(1031, 4)
    expect(await add(1033, 2)).toEqual({ number: 7 })
    await expect(add(1033, 1)).rejects.toThrow('库存不足')
    await expect(newcomer('/order/checkNumber', { product_id: 103, attr_id: 1033, number: 1 })).rejects.toThrow(
      '库存不足',
    )

    const [latest, first] = idsOf(await newcomer('/cart/list'))
    await newcomer('/cart/addcart', { cart_id: latest, number: 2 })
    expect(await pieces()).toEqual([2, 3])

    await expect(newcomer('/cart/addcart', { cart_id: 4001, number: 2 })).rejects.toThrow('记录不存在')
    await newcomer('/cart/removeCart', { cart_ids: `${first},4001` })
    expect(await pieces()).toEqual([2])
    expect(await pieces(owner)).toHaveLength(6)
  })

  it.each([
    [1031, 0, 103, '购买数量'],
    [1031, 1.5, 103, '购买数量'],
    [1061, 1, 106, '已售罄'],
    [1011, 1, 103, '记录不存在'],
    [3011, 1, 301, '不能加入购物车'],
  ])('refuses specification %i × %d of product %i', async (spec, number, product, message) => {
    await expect(add(spec, number, product)).rejects.toThrow(message)
  })

  it('keeps one line for each specification when two accounts are merged', async () => {
    await add(1031, 3)
    await add(1032, 7)
    mergeInto(findByMobile(world, '13800000001')!, findByMobile(world, '13800000002')!, world)
    expect(await pieces(owner)).toEqual([1, 5, 1, 2, 6, 1, 7])
  })

  it('lets users lower a line that exceeds the stock, but not raise it', async () => {
    await owner('/cart/addcart', { cart_id: 4005, number: 5 })
    await expect(owner('/cart/addcart', { cart_id: 4005, number: 6 })).rejects.toThrow('最多可购买4件')
  })
})

it('finds a multi-item zone by any of its products, and the first zone without a product', async () => {
  const zone = (product_id?: unknown): Promise<MultiItemZone> => owner('/product/getMultiItemProduct', { product_id })
  expect(await zone()).toEqual(await zone(125))
  expect((await zone()).cartnum).toBe(13)
  expect(idsOf((await zone('109')).list)).toEqual([107, 109, 110])
  expect((await zone(101)).list).toEqual([])
})

it('a seckill shows the stock of its own world', async () => {
  const left = async () => {
    const items: SeckillItem[] = await visitor('/product/sales', { type: 'seckill' })
    return items.find(({ product_id }) => product_id === 104)!.stock_num
  }
  world.stock.set(1041, 0)
  expect(await left()).toBe(400)
  renewWorld()
  expect(await left()).toBe(900)
})
