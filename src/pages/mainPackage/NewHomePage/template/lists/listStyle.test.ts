import { expect, it } from 'vitest'
import type { ListWidgetStyle } from '@/common/api/pageTemplate'
import { readListStyle, type Layout } from './listStyle'

it.each<[ListWidgetStyle, Layout[], Layout | undefined]>([
  [{ commoditylisttype: '0', commodityType: '0' }, ['large', 'tabs'], 'large'],
  [{ commoditylisttype: 0, commodityType: 5 }, ['columns', 'rows'], undefined],
  [{ commoditylisttype: 0, commodityType: '' }, ['large', 'tabs'], undefined],
  [{ commoditylisttype: 1, commodityType: 0 }, ['large', 'tabs'], 'tabs'],
  [{ commodityType: 0 }, ['large', 'tabs'], 'tabs'],
  [{ commoditylisttype: 1, commodityType: 3 }, ['rows'], 'rows'],
])('%j in a widget of %j is drawn as %s', (style, layouts, layout) => {
  expect(readListStyle(style, layouts).layout).toBe(layout)
})

it.each<[ListWidgetStyle, string | undefined]>([
  [{ commoditycorner: true, tagPosition: 0 }, 'left-0 top-0'],
  [{ commoditycorner: 1, tagPosition: '1' }, 'left-0 bottom-0'],
  [{ commoditycorner: true, tagPosition: 4 }, undefined],
  [{ commoditycorner: true }, undefined],
  [{ commoditycorner: '0', tagPosition: 0 }, undefined],
  [{ tagPosition: 0 }, undefined],
])('%j puts the tag at %s', (style, corner) => {
  expect(readListStyle(style, []).corner).toBe(corner)
})

it('reads null as an empty list, also within a tab', () => {
  const style = { imageList: null, commoditylisttypetab: [{ cat_id: 1, text: '笔试', imageList: null }] }
  expect(readListStyle(style, ['tabs'])).toMatchObject({ items: [], tabs: [{ text: '笔试', items: [] }] })
})
