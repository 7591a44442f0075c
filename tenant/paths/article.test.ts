/*
 * Checks who may read, buy, like and comment on articles, by sending the same requests as four
 * kinds of reader.
 */
import { expect, it } from 'vitest'
import { newcomer, owner, unpaidMember, visitor } from './testWorld.ts'

const readers = { visitor, newcomer, owner, unpaidMember }

/**
 * Returns the names of the readers who get the whole text, in the order of `readers`.
 */
async function whoReads(id: number) {
  const names = []
  for (const [name, reader] of Object.entries(readers)) {
    const { open_show, content } = await reader('/article/detail', { id })
    // The flag alone is not enough. The heading stands for the part after the opening, so this
    // fails if that part is sent to a reader who may not see it.
    expect(content.includes('<h3'), `${name} is sent more than the opening`).toBe(!!open_show)
    if (open_show) names.push(name)
  }
  return names
}

it.each([
  [1, Object.keys(readers)],
  [2, ['owner']],
  [3, ['unpaidMember']],
  [6, []],
])('sends the whole article %i only to %j', async (id, names) => {
  expect(await whoReads(id)).toEqual(names)
})

it('sells an article once, and opens it only to the buyer', async () => {
  const order = { article_id: 6, pay_type: 'yue' }
  await expect(newcomer('/article/createOrder', order)).rejects.toThrow('余额不足')
  await owner('/article/createOrder', order)
  expect(await whoReads(6)).toEqual(['owner'])
  // Ownership is checked again at the second order, so the buyer is not charged twice.
  await expect(owner('/article/createOrder', order)).rejects.toThrow('已购买')
  await expect(newcomer('/article/createOrder', { ...order, article_id: 2 })).rejects.toThrow('不单独出售')
})

it('saves a like for each reader, and removes it at the second call', async () => {
  const like = { id: 5, type: 1 }
  await owner('/article/commentLike', like)
  await newcomer('/article/commentLike', like)
  await owner('/article/commentLike', like)
  // The owner's two calls cancel out and the newcomer's one stays, so both see a count of 1 but a
  // different `is_like`.
  expect(await owner('/article/detail', { id: 5 })).toMatchObject({ like: 1, is_like: 0 })
  expect(await newcomer('/article/detail', { id: 5 })).toMatchObject({ like: 1, is_like: 1 })
})

it('refuses a reply to a comment on another article', async () => {
  const answer = { article_id: 2, parent_id: 8101, content: '同问' }
  await expect(newcomer('/article/comment', answer)).rejects.toThrow('记录不存在')
})
