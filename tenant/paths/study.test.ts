import { expect, it } from 'vitest'
import type { CatalogLesson } from '../../src/common/api/productDetail'
import { grant } from '../rules/ownership.ts'
import { findByMobile } from '../rules/accounts.ts'
import { newcomer, world } from './testWorld.ts'

/** A free course. Its lessons are a video, a stream, an audio, a recorded live lesson, a text and a document. */
const course = 308
const [video, stream, sound] = [308001, 308002, 308003]

const report = (source_id: number, time: number) => newcomer('/study/log', { source_id, time })
const last = () => newcomer('/study/lastProcess', { product_id: course })
const secondOf = async (source_id: number) => (await newcomer('/study/source', { source_id })).last_time
const progress = async () => {
  const rows: CatalogLesson[] = await newcomer('/product/sourceList', { product_id: course, page: 1 })
  return rows.slice(0, 2).map(({ process }) => process)
}

it('saves the position in each lesson, and returns to the last lesson', async () => {
  grant(world, findByMobile(world, '13800000002')!, course)
  expect(await last()).toBeNull()
  await report(video, 90)
  await report(stream, 30)
  await report(video, 45)
  expect(await last()).toEqual({ last_source_id: video, last_time: 45, catalog_id: 0 })
  expect([await secondOf(video), await secondOf(stream)]).toEqual([45, 30])
  // the furthest position counts
  expect(await progress()).toEqual(['50%', '50%'])

  await report(video, 179)
  expect([await secondOf(video), await progress()]).toEqual([0, ['100%', '50%']])
})

it('sends the picture of a lesson once, after the user has studied for some seconds', async () => {
  grant(world, findByMobile(world, '13800000002')!, course)
  const answers = []
  for (const second of [0, 5, 10]) answers.push(await report(sound, second))
  expect(answers).toEqual([null, expect.stringMatching(/^\/assets-server\//), null])
})
