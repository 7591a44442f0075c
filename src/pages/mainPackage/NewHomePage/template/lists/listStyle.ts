import type { ListWidgetStyle } from '@/common/api/pageTemplate'
import type { Loose } from '@/common/api/records'
import { atCode, isValue, listOf } from '@/common/utils/loose'
import { px } from '@/common/utils/units'

const layoutCodes = { large: 0, columns: 1, three: 2, rows: 3, sideways: 5 }

/** With "tabs", the rows are below tabs instead of a heading. */
export type Layout = keyof typeof layoutCodes | 'tabs'

const corners = ['left-0 top-0', 'left-0 bottom-0', 'right-0 top-0', 'right-0 bottom-0']

/** A list widget's settings, ready to be drawn. Lengths are CSS lengths. */
export interface ListStyle<Item = unknown> {
  title?: string
  /** Undefined if the widget doesn't have the layout that the settings ask for. */
  layout?: Layout
  items: Item[]
  tabs: { text: string; items: Item[] }[]
  pageMargin: string
  itemMargin: string
  radius: string
  weight?: Loose
  /** The classes that place a tag in its corner. Undefined if the pictures have no tag. */
  corner?: string
}

export const asksForTabs = ({ commoditylisttype }: ListWidgetStyle<unknown>) => !isValue(commoditylisttype, 0)

function layoutOf(style: ListWidgetStyle<unknown>, layouts: Layout[]) {
  if (layouts.includes('tabs') && asksForTabs(style)) return 'tabs'
  return layouts.find((layout) => layout !== 'tabs' && isValue(style.commodityType, layoutCodes[layout]))
}

function cornerOf({ commoditycorner, tagPosition }: ListWidgetStyle<unknown>) {
  if (!commoditycorner || isValue(commoditycorner, 0)) return undefined
  return atCode(corners, tagPosition)
}

/** Reads the settings for a widget that has these `layouts`. */
export const readListStyle = <Item>(style: ListWidgetStyle<Item>, layouts: Layout[]): ListStyle<Item> => ({
  title: style.name,
  layout: layoutOf(style, layouts),
  items: listOf(style.imageList),
  tabs: listOf(style.commoditylisttypetab).map(({ text, imageList }) => ({ text, items: listOf(imageList) })),
  pageMargin: px(style.pageMargin ?? 12),
  itemMargin: px(style.commodityMargin ?? 10),
  radius: px(style.borderRadius),
  weight: style.textWeight,
  corner: cornerOf(style),
})

/** Whether the pictures are beside the texts. */
export const isInRows = ({ layout }: Pick<ListStyle, 'layout'>) => layout === 'rows' || layout === 'tabs'

/** Whether the cards only have space for a picture, a name and the last line. */
export const isNarrow = ({ layout }: Pick<ListStyle, 'layout'>) => layout === 'three' || layout === 'sideways'

/** The props for every product card. In two columns, cards have a shadow and the radius of their pictures. */
export function cardFrame(list: ListStyle) {
  const raised = list.layout === 'columns'
  return { row: isInRows(list), weight: list.weight, raised, style: raised ? { borderRadius: list.radius } : undefined }
}
