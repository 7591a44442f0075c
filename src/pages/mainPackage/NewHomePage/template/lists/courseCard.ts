import { ProductType, type Loose, type ProductSummary } from '@/common/api/records'
import { hotIcon } from '@/common/product/countIcons'
import { badgeText } from '@/common/product/productCards'
import { capped, courseMark, courseTags } from '@/common/product/widgetCards'
import { isValue } from '@/common/utils/loose'
import { isInRows, isNarrow, type Layout } from './listStyle'

type Mark = ReturnType<typeof courseMark>

function pictureSize(layout: Layout, { product_type }: ProductSummary) {
  const isGoods = isValue(product_type, ProductType.cartGoods)
  return {
    large: 'h-372',
    columns: 'h-168',
    three: 'h-114',
    rows: isGoods ? 'h-330 w-330' : 'h-168 w-300',
    sideways: 'h-138',
    tabs: isGoods ? 'h-220 w-220' : 'h-168 w-300',
  }[layout]
}

/**
 * The look of a card's text. If there is no picture, narrow cards get a background, so that their texts don't run into each
 * other. Wide cards get more height, with the text in the middle. Otherwise a short name would leave a gap above the price.
 */
function textLook(layout: Layout, mark: Mark) {
  if (mark === 'picture') return isInRows({ layout }) ? '[&>:last-child]:min-h-168' : ''
  return {
    large: `justify-center [&>*]:flex-none ${mark === 'line' ? 'min-h-200' : 'min-h-168'}`,
    columns: '',
    three: 'bg-ground px-16 pb-8',
    rows: 'min-h-200',
    sideways: 'bg-ground px-16 pb-8',
    tabs: mark === 'line' ? 'min-h-220' : 'min-h-168',
  }[layout]
}

const shortUnits: Partial<Record<Layout, string>> = { three: '', sideways: '人' }

/** What a card of the course widget shows. `kind` is the widget's product type. The product may have another one. */
export function courseCard(product: ProductSummary, layout: Layout, kind: Loose, question_has_img?: Loose) {
  const mark = courseMark(product, question_has_img)
  const narrow = isNarrow({ layout })
  const ofClasses = isValue(kind, ProductType.class)
  const ofBanks = isValue(kind, ProductType.questionBank)
  const hasExtra = !narrow && (ofClasses || (ofBanks && layout !== 'tabs'))

  return {
    pictureSize: mark === 'picture' ? pictureSize(layout, product) : undefined,
    cornerTag: layout === 'large' ? product.product_type_name : badgeText(product),
    textLook: textLook(layout, mark),
    oneLine: layout === 'tabs' && (ofClasses || ofBanks),
    extra: hasExtra ? product.extra : undefined,
    tags: narrow ? [] : courseTags(product),
    icon: narrow ? undefined : hotIcon,
    count: capped(product.virtual_sales) + (shortUnits[layout] ?? '人学习'),
    hasLine: mark === 'line',
  }
}
