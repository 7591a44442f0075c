/** Creates the widgets of the tenant's own pages. Callers pass ids, and the widget contains the records with these ids. */
import type {
  ListWidgetStyle,
  PageTemplate,
  PictureEntry,
  PointsItem,
  PromotedItem,
  TemplateItem,
  TemplateLink,
} from '../../src/common/api/pageTemplate'
import { rowOf } from '../rules/rows.ts'
import { articles } from './articles.ts'
import { goodsCoupons } from './goodsCoupons.ts'
import { createPointsGoods, pointsKinds } from './pointsGoods.ts'
import { productOf } from './products.ts'
import { saleOf } from './sales.ts'

/**
 * Widgets have no id of their own because `template` numbers them by their place on a page. This
 * lets one constant, such as `divider`, stand in several places.
 */
export type Widget = Omit<TemplateItem, 'id'>

/**
 * `setStyle` accepts any object, so a caller that wants its fields checked has to do so itself, as
 * `listWidget` does with `satisfies`.
 */
export const widget = (component: string, setStyle: object = {}): Widget => ({ component, setStyle })

/**
 * Ids count from 1 within each page. The spread makes a new object for each widget, so shared ones
 * don't receive an id, but their `setStyle` is still the same object on every page.
 */
export const template = (name: string, headerPosition: 0 | 1, widgets: Widget[]): PageTemplate => ({
  customerHomePage: 1,
  templateJson: { name, headerPosition },
  component: widgets.map((each, index) => ({ id: index + 1, ...each })),
})

/**
 * Takes the path without its extension: `emblem/a-0` becomes `/assets-server/emblem/a-0.png`.
 */
export const picture = (name: string) => `/assets-server/${name}.png`

/** The distance to the edge of the screen, in pixels. */
const pageMargin = 12

/**
 * The numbers are the codes for `commodityType`, so they must not be renumbered to close the gap
 * before 5.
 */
const layouts = { large: 0, twoColumns: 1, threeColumns: 2, rows: 3, sideways: 5 }
type Layout = keyof typeof layouts

const listStyle = { pageMargin, commodityMargin: 12, borderRadius: 8, textWeight: 500, commoditycorner: false }

/**
 * The first call fixes the component and how an id becomes a record; the second creates a widget
 * with the records in the order of `ids`. `more` is spread last so that it can replace any
 * default. `map` also passes the index to `recordOf`, so such a function must not have a second
 * parameter with another meaning.
 */
const listWidget =
  <Item>(key: string, recordOf: (id: number) => Item) =>
  (name: string, layout: Layout, ids: number[], more?: ListWidgetStyle<Item>) =>
    widget(key, {
      ...listStyle,
      name,
      commoditylisttype: 0,
      commodityType: layouts[layout],
      imageList: ids.map(recordOf),
      ...more,
    } satisfies ListWidgetStyle<Item>)

/**
 * Renames the fields of a sale entry for the promotion widgets. `discount_price` is the amount
 * saved, not the price to pay: with an original price of 99 and a sale price of 59, `price` is 59
 * and `discount_price` is 40.
 */
function promoted(id: number): PromotedItem {
  const { name, img, product_type, product_type_name, sale_price, original_price, diff_price } = saleOf(id)
  const prices = { price: sale_price, original_price, discount_price: diff_price }
  return { id, name, img, product_type, goods_type_name: product_type_name, ...prices }
}

/**
 * Created once when the module loads; every lookup in `forPoints` reads this one list.
 */
const pointsGoods = createPointsGoods()

/**
 * `price` is a number of points here, not money. `goods_type` is converted to a number to serve as
 * the index into `pointsKinds`.
 */
function forPoints(id: number): PointsItem {
  const { name, img, goods_type, integral, stock_num } = rowOf(pointsGoods, id)
  return { id, name, img, goods_type_name: pointsKinds[Number(goods_type)], price: integral, stock_num }
}

/**
 * The product lists differ only in their component. The promotions and points goods go through a
 * function that reshapes the record, while coupons are passed on whole.
 */
export const lists = {
  courses: listWidget('listswitching', productOf),
  goods: listWidget('listswitching2', productOf),
  classes: listWidget('listswitching3', productOf),
  banks: listWidget('listswitching4', productOf),
  liveCourses: listWidget('listswitching5', productOf),
  bundles: listWidget('listswitching6', productOf),
  camps: listWidget('listswitching19', productOf),
  exams: listWidget('listswitching20', productOf),
  clockIns: listWidget('listswitching21', productOf),
  assessments: listWidget('assessswitching', productOf),
  seckills: listWidget('listswitchskill', promoted),
  discounts: listWidget('listswitchdiscount', promoted),
  pointsGoods: listWidget('listswitchexchange', forPoints),
  goodsCoupons: listWidget('listswitching9', (id) => rowOf(goodsCoupons, id)),
}

/**
 * The widget's own list stays empty because each tab brings its products; `more` switches
 * `commoditylisttype` from 0 to 1. Tabs are numbered from 1 in the order of the keys, and a key
 * that looks like an integer would move to the front.
 */
export const courseTabs = (tabs: Record<string, number[]>) =>
  lists.courses('', 'rows', [], {
    commoditylisttype: 1,
    commoditylisttypetab: Object.entries(tabs).map(([text, ids], index) => ({
      cat_id: index + 1,
      text,
      imageList: ids.map(productOf),
    })),
  })

/**
 * The widget expects `name`, so the article's `title` is renamed; its other fields are kept.
 */
export const articleCard = (name: string, ids: number[]) =>
  widget('storenotecard', {
    name,
    textWeight: listStyle.textWeight,
    imageList: ids.map((id) => rowOf(articles, id)).map(({ title, ...article }) => ({ ...article, name: title })),
  })

type Linked = [picture: string, link: TemplateLink]

/**
 * The link's fields lie directly beside `src` in the entry, not in an object of their own.
 */
const entries = (rows: Linked[]) => rows.map(([name, link]): PictureEntry => ({ src: picture(name), ...link }))

export const search = widget('commoditysearch', { borderColor: '#E6E6E6', borderRadius: 1, textPosition: 1 })

/**
 * Takes any number of slides, whereas `cube` insists on exactly three cells.
 */
export const carousel = (...slides: Linked[]) => widget('pictureads', { imageList: entries(slides) })

/** One tall picture with two smaller ones beside it. */
export const cube = (...cells: [Linked, Linked, Linked]) =>
  widget('magiccube', { rubiksCubeType: 4, pageMargin, imgMargin: 8, imageList: entries(cells) })

/** `sign` is the name of a drawing in `pictures/parts/emblem`. */
export type Icon = [text: string, sign: string, link: TemplateLink]

/**
 * The position is part of the file name: the sign `a` in third place needs `emblem/a-2.png`.
 * Moving an icon to another place therefore requires another picture.
 */
export const icons = (rows: Icon[]) =>
  widget('graphicnavigation', {
    imageList: rows.map(([text, sign, link], index): PictureEntry => ({
      text,
      src: picture(`emblem/${sign}-${index}`),
      ...link,
    })),
  })

export const notice = (noticeText: string, textColor: string, backColor: string) =>
  widget('notice', { noticeText, textColor, backColor })

/**
 * `more` comes last, which is how `band` replaces the position and colours set here.
 */
export const caption = (name: string, more?: object) =>
  widget('captiontext', {
    name,
    positions: 'left',
    backColor: '#FFFFFF',
    borderBott: false,
    wordColor: '#1A1A1A',
    wordSize: 16,
    wordWeight: 600,
    wordHeight: 28,
    ...more,
  })

/** A centred heading above several widgets. */
export const band = (name: string, description: string) =>
  caption(name, {
    description,
    positions: 'center',
    backColor: '#FAF7F1',
    wordColor: '#17404D',
    descriptionColor: '#666666',
    descriptionSize: '12px',
    descriptionWeight: 400,
  })

/**
 * Segmentation type 0 leaves an empty space of the given height; `divider` uses type 1, which
 * takes a line style and colour as well.
 */
export const blank = (blankHeight: number) => widget('auxiliarysegmentation', { segmentationtype: 0, blankHeight })

export const divider = widget('auxiliarysegmentation', {
  segmentationtype: 1,
  paddType: 1,
  blankHeight: 24,
  bordertp: 'solid',
  auxliarColor: '#EEEEEE',
})

/** A row with a link. This widget calls the link's code `type`, not `linktype`. */
export const row = (sign: string, shopName: string, copywriting: string, { linktype, ...link }: TemplateLink) =>
  widget('entertheshop', { icon: picture(`emblem/${sign}`), shopName, copywriting, type: linktype, ...link })
