/*
 * Draws the square pictures of products from a number and a view. The number leads to a `Product`,
 * whose function draws the thing itself in a given `light`, while the same `light` colours the
 * surroundings. Books are put together here from a template and a landscape; the other things are
 * ready drawings with placeholders for colours.
 */
import { drawing } from './files.ts'
import { landscape, lights, type Light } from './scenery.ts'
import { titlesIn } from './series.ts'
import { gradient, group, pick, rect, svg } from './svg.ts'

/**
 * Returns a function, so the tables can name a drawing before its colours are known. The fields of
 * `light` fill its placeholders.
 */
const thing = (name: string) => (light: Light) => drawing(`parts/goods/${name}`, light)

/**
 * Seven times as wide as high. It must come before the things that stand on it, as later shapes
 * cover earlier ones.
 */
const shadow = (x: number, y: number, width: number) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width / 2}" ry="${width / 14}" fill="#2b3240" opacity=".16"/>`

/** A book from the front, 300 × 420. `n` chooses its colours and its landscape. */
function book(x: number, y: number, above: string, words: string, n: number, size = 1) {
  const light = pick(lights, n)
  const cover = drawing('parts/goods/book', { ...light, n, above, words, landscape: landscape(n, light) })
  return group(`translate(${x} ${y}) scale(${size})`, cover)
}

/**
 * The middle book comes last and so lies in front of the two tilted ones.
 */
const bookSet = () =>
  shadow(400, 672, 620) +
  group('rotate(-7 240 640)', book(96, 268, '全国导游', '政策法规', 3, 0.9)) +
  group('rotate(7 560 640)', book(436, 262, '地方导游', '基础知识', 5, 0.9)) +
  book(244, 208, '全国导游', '基础知识', 1, 1.06)

const oneBook = (above: string, words: string, n: number) => () =>
  shadow(415, 706, 420) + book(232, 190, above, words, n, 1.16)

/**
 * The order counts: a title's position sets its place in `goods` and its colours, so one inserted
 * in the middle changes the pictures after it.
 */
const bookTitles = titlesIn(
  `考试教材：政策法规，考试教材：导游业务，考试教材：全国导基，考试教材：地方导基，全真八套：模拟试卷，
  考前冲刺：密卷，两千道：同步习题，三百道：易错题，一本通：面试问答，中英对照：导游词，十二讲：写作课，
  范例：欢迎欢送，昆明到大理：沿途讲解，常识：历史文化，图解：古建筑，欣赏入门：古典园林，全图解：云南民俗，
  中国的：世界遗产，名山大川：诗词楹联，史话：茶马古道`,
)

/**
 * Books ignore the `light` they are given and choose their own by `n`, so for them `colors`
 * affects the surroundings alone.
 */
type Product = [draw: (light: Light) => string, colors: number]

/** The square pictures `cover/goods-<id>.png`, in the order of the ids. The number chooses the colours. */
const goods: Product[] = [
  [bookSet, 1],
  [oneBook('近五年', '真题详解', 2), 2],
  [oneBook('精选二十篇', '导游词', 5), 5],
  [thing('badge'), 3],
  [thing('flag'), 6],
  [thing('speaker'), 2],
  [thing('notebook'), 1],
  [thing('cards'), 5],
  [thing('cup'), 3],
  [thing('flag'), 2],
  ...bookTitles.map(([above, words], index): Product => [oneBook(above, words, index + 1), index + 1]),
]

/** Gifts have ids from 200 on. */
const gifts: Product[] = [
  [thing('gift_box'), 6],
  [thing('cup'), 8],
]

/** View 1 shows the product on a plain ground, 2 from close by, 3 in front of a landscape. */
export function goodsPicture(id: number, view = 1) {
  const [draw, colors] = pick(id > 200 ? gifts : goods, id % 100)
  const shine = gradient('shine', ['#ffffff/0.28', '#ffffff/0', '#000000/0.12'], 'right')
  const ground = gradient('ground', ['#f7f8fa', '#e6eaf0']) + rect(0, 0, 800, 800, 'url(#ground)')
  const light = pick(lights, colors)
  const product = draw(light)
  const outdoors = () =>
    group('translate(-311) scale(1.78)', landscape(id, light)) + rect(0, 0, 800, 800, '#fff', 0, 'opacity=".62"')
  // Functions, so that only the chosen view is built and no landscape is drawn in vain.
  const views = [
    () => ground + product,
    () => rect(0, 0, 800, 800, light.bright) + group('rotate(-8 400 400) translate(-180 -150) scale(1.45)', product),
    () => outdoors() + group('translate(60 100) scale(.85)', product),
  ]
  return svg(800, 800, shine + pick(views, view)(), 'fill')
}
