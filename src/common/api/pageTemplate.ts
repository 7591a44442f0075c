/** What the tenant's page editor writes. A person types it in: any setting may be missing, and a list may be null. */
import type { Loose, Maybe, ProductSummary } from './records'

export interface PageTemplate {
  /** 1: the page is drawn from the template; 2: the home tab shows its default layout. */
  customerHomePage: Loose
  /** `headerPosition` 0 puts `name` at the top, 1 the header in the place of the search widget. */
  templateJson?: Maybe<{ name?: string; headerPosition?: Loose }>
  component?: TemplateItem[] | null
}

export interface TemplateItem {
  id: Loose
  /** The widget's key. */
  component: string
  setStyle?: object | null
}

/** Where something of a template leads: by its code to an article, a category, a page or a product. */
export interface TemplateLink {
  /** The code of a picture. */
  linktype?: Loose
  /** The code of the enter-the-shop row. */
  type?: Loose
  text_id?: Loose
  textval?: string
  product_type?: Loose
  pageInfo?: { path_url: string; target?: string; default_param?: Loose }
}

export interface PictureEntry extends TemplateLink {
  src?: string
  text?: string
}

/** The settings of a widget that lists products. Lengths are in pixels. */
export interface ListWidgetStyle<Item = ProductSummary> {
  name?: string
  /** 0 for one list under the title, otherwise tabs. */
  commoditylisttype?: Loose
  commoditylisttypetab?: { cat_id: Loose; text: string; imageList?: Item[] | null }[] | null
  /** The layout: 0 large cards, 1 two columns, 2 three in a row, 3 rows, 5 sideways. */
  commodityType?: Loose
  commodityMargin?: Loose
  pageMargin?: Loose
  borderRadius?: Loose
  textWeight?: Loose
  commoditycorner?: Loose | boolean
  /** 0 top left, 1 bottom left, 2 top right, 3 bottom right. */
  tagPosition?: Loose
  imageList?: Item[] | null
}

/** A product in the discount or the seckill widget. `discount_price` is what it saves. */
export interface PromotedItem extends Pick<ProductSummary, 'id' | 'name' | 'img' | 'product_type'> {
  goods_type_name?: string
  price?: Loose
  discount_price?: Loose
  original_price?: Loose
}

/** Something to be had for `price` points. */
export interface PointsItem extends Pick<ProductSummary, 'id' | 'name' | 'img'> {
  goods_type_name?: string
  price?: Loose
  stock_num?: Loose
}

type Section =
  | 'seckill'
  | 'discount'
  | 'live'
  | 'course'
  | 'shop'
  | 'article'
  | 'class'
  | 'poiont_center'
  | 'traincamp'
  | 'question'
  | 'clock'
  | 'exam'
  | 'assess'

type Shelf = 'live' | 'course' | 'shop' | 'class' | 'camp' | 'question' | 'exam' | 'clock' | 'assess'

export interface MenuEntry {
  type: string
  icon: string
  name: string
}

/** The home tab of a tenant without a template: its menu, a switch for each section, and their products. */
export type DefaultHomeData = { tab?: MenuEntry[] } & Partial<
  Record<Section, Loose> & Record<`${Shelf}list`, ProductSummary[]>
>
