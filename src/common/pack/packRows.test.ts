import { expect, it } from 'vitest'
import type { PackRecord, PackSource } from '@/common/api/ResourcePack'
import { openingOf, rowForm, rowText, type RowForm } from './packRows'

const source = (fields: object) => ({ source_id: 1, extra: {}, ...fields }) as PackSource

const closed = { is_open: 0, study_way: 1 }
const open = { is_open: '1', study_way: 1 }

it.each([
  [1, closed, 'product'],
  [9, closed, 'product'],
  ['2', { ...closed, file_type: 'live_video' }, 'gate'],
  [3, closed, 'gate'],
  [3, { is_open: 0, study_way: '0' }, 'sheet'],
  [3, open, 'sheet'],
  [2, { ...open, file_type: 'word' }, 'document'],
  [2, { ...open, file_type: 'live_video' }, 'liveVideo'],
  [2, { is_open: 0, study_way: 0, file_type: 'text' }, 'lesson'],
])('in a pack of type %s a tap on %o opens the %s', (type, fields, opening) => {
  expect(openingOf(type, source(fields))).toBe(opening)
})

it.each<[shown: string | number, has_img: number | undefined, hidden: RowForm[], form: RowForm]>([
  [2, 0, ['wide'], 'none'],
  ['3', 0, ['wide'], 'tile'],
  ['3', 0, ['wide', 'tile'], 'none'],
  [2, 1, ['wide'], 'wide'],
  [2, undefined, ['wide'], 'wide'],
  [7, 1, [], 'none'],
])(
  'with showimgtype %s, question_has_img %s and %j hidden, a row has the picture “%s”',
  (showimgtype, has, hidden, form) => {
    expect(rowForm({ showimgtype } as PackRecord, has, hidden)).toBe(form)
  },
)

it.each([
  [1, { extra: { name: '课', product_type_name: '课程', virtual_sales: 1000 } }, ['课程', '课', '999+']],
  [2, { file_name: '讲义', study_way: 0, level_name: '黄金', extra: { type_name: '文档' } }, ['讲义', '文档', true]],
  [2, { file_name: '讲义', study_way: 1, level_name: '黄金', extra: { type_name: '文档' } }, ['讲义', '文档', '黄金']],
  [3, { type_name: '章节', study_way: 1, extra: { name: '题', q_number: '20' } }, ['章节', '题', '共20题']],
])('a row of a pack of type %s with %o shows %j', (type, fields, words) => {
  const { chip, title, label, level, isFree, sold } = rowText(type, source(fields))
  expect([chip, title, label, level, isFree, sold].filter((word) => word !== undefined)).toEqual(words)
})
