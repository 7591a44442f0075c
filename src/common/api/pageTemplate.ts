/** The tenant's pages, as their page editor saves them. Any setting may be missing, and a list may be null. */
import type { Loose, Maybe, ProductSummary } from './records'

export interface PageTemplate {
  /** 1: draw the page from the template, 2: the home tab shows its default layout. */
  customerHomePage: Loose
  /** `headerPosition` 0: the page's header shows `name`, 1: the search widget is the header. */
  templateJson?: Maybe<{ name?: string; headerPosition?: Loose }>
  component?: TemplateItem[] | null
}

export interface TemplateItem {
  id: Loose
  /** The widget's key. */
  component: string
  setStyle?: object | null
}

/** Where a link in a template leads. A code says whether that is an article, a category, a page or a product. */
export interface TemplateLink {
  /** The code, if the link belongs to a picture. */
  linktype?: Loose
  /** The code, if the link belongs to the row that opens the shop. */
  type?: Loose
  text_id?: Loose
  textval?: string
  product_type?: Loose
  pageInfo?: { path_url: string; target?: string; default_param?: Loose }
  /** The bank, if the link opens the question-bank tab. */
  page_param?: Loose
}

export interface PictureEntry extends TemplateLink {
  src?: string
  text?: string
}

/** The settings of a widget that lists products. Lengths are in pixels. */
export interface ListWidgetStyle<Item = ProductSummary> {
  name?: string
  /** 0: one list under the title, otherwise: tabs. */
  commoditylisttype?: Loose
  commoditylisttypetab?: { cat_id: Loose; text: string; imageList?: Item[] | null }[] | null
  /** The layout. 0: large cards, 1: two columns, 2: three columns, 3: rows, 5: one row that scrolls sideways. */
  commodityType?: Loose
  commodityMargin?: Loose
  pageMargin?: Loose
  borderRadius?: Loose
  textWeight?: Loose
  commoditycorner?: Loose | boolean
  /** 0: top left, 1: bottom left, 2: top right, 3: bottom right. */
  tagPosition?: Loose
  imageList?: Item[] | null
}

/** A product in the discount or the seckill widget. `discount_price` is how much the user saves. */
export interface PromotedItem extends Pick<ProductSummary, 'id' | 'name' | 'img' | 'product_type'> {
  goods_type_name?: string
  price?: Loose
  discount_price?: Loose
  original_price?: Loose
}

/** An item that costs `price` points. */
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

/** The home tab of a tenant without a template: its menu, a switch for each section, and the products in the sections. */
export type DefaultHomeData = { tab?: MenuEntry[] } & Partial<
  Record<Section, Loose> & Record<`${Shelf}list`, ProductSummary[]>
>
