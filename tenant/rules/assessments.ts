/** Who may take an assessment, and its report, which is calculated from the saved answers on every request. */
import type { AssessDimensionResult, AssessLogRecord, AssessReport } from '../../src/common/api/AssessAnalysis'
import type { AssessInfo, CatalogChapter } from '../../src/common/api/productDetail'
import type { Loose } from '../../src/common/api/records'
import { payModes, type Assessment, type Dimension, type Library } from '../state/library.ts'
import type { Practice } from '../state/practice.ts'
import type { User } from '../state/user.ts'
import type { World } from '../state/world.ts'
import { mayStudy } from './access.ts'
import { publicProfileOf } from './accounts.ts'
import { questionOf } from './library.ts'
import { assessmentOf, practicesOf } from './practices.ts'
import { inYuan, toFen } from './pricing.ts'
import { specsOf, wareOf } from './products.ts'
import { percent, sum, timeTaken } from './results.ts'
import { isSame, Refused, rowOf } from './rows.ts'

const isSoldBefore = ({ payMode }: Assessment) => payMode === payModes.before

const isCollege = ({ settings }: World) => isSame(settings.know_store_auth_open, 3)

/**
 * The assessment that the user wants to begin. Refuses users who have to buy it first. A college sells nothing, so
 * there everybody may begin.
 */
export function assessmentFor(world: World, user: User, id?: Loose) {
  const assessment = rowOf(world.library.assessments, id)
  const isOpen = !isSoldBefore(assessment) || isCollege(world) || mayStudy(world, user, wareOf(world, assessment.id))
  if (!isOpen) throw new Refused('您还没有开通该测评')
  return assessment
}

/** The user's finished attempts at an assessment, latest first. */
export const reportsOf = (user: User | undefined, id: number) =>
  user ? practicesOf(user).filter(({ kind, target, sub_time }) => kind === 'assess' && target === id && sub_time) : []

/** The facts that an assessment's page shows, and the number of the user's reports. */
export function assessFactsOf({ library }: World, id: number, user?: User): { assess_info?: AssessInfo } {
  const assessment = library.assessments.find((each) => each.id === id)
  if (!assessment) return {}
  const { dimensions, minutes, payMode, questions } = assessment
  return {
    assess_info: {
      menu_count: dimensions.length,
      answer_time: minutes,
      question_count: questions.length,
      pay_mode: payMode,
      answer_count: reportsOf(user, id).length,
    },
  }
}

/** The dimensions, in the form of a product's chapters. */
export const outlineOf = ({ id, dimensions }: Assessment): CatalogChapter[] =>
  dimensions.map(({ name, questions }, index) => ({
    id: id * 100 + index + 1,
    name,
    assess_number: questions.length,
  }))

/** A text that says how many reports the user has. Undefined if the product isn't an assessment. */
export function reportsIn({ library }: World, user: User, id: number) {
  if (!library.assessments.some((each) => each.id === id)) return
  const { length } = reportsOf(user, id)
  return length ? `${length}份报告` : '未测评'
}

export const reportRowOf = (library: Library, user: User, practice: Practice): AssessLogRecord => ({
  practice_id: practice.id,
  user: publicProfileOf(user),
  create_time: practice.create_time,
  practice: { exam_time: timeTaken(library, practice) },
})

/** The direction to which the answers lean in a dimension, and how strongly, in percent. Without answers, `rate` is 0. */
function leaningIn(library: Library, dimension: Dimension, { answers }: Practice) {
  const { directions, questions } = dimension
  const leans = questions.flatMap((id) => {
    const { options, leans = [] } = questionOf(library, id)
    return (answers.get(id) ?? []).map((key) => leans[options.findIndex(({ k }) => k === key)] ?? 0)
  })
  const [left, right] = [-1, 1].map((side) => sum(leans.map((lean) => Math.max(0, lean * side))))
  const rate = percent(Math.max(left, right), left + right)
  return { dimension, rate, direction: directions[right > left ? 1 : 0] }
}

type Leaning = ReturnType<typeof leaningIn>

function meaningOf({ rate, direction }: Leaning) {
  if (!rate) return '这个维度没有收到你的作答，暂时看不出倾向。'
  if (rate === 50) return '两种倾向你各占一半，能看场合换着用。这份弹性本身就是长处。'
  return rate < 60 ? `两种倾向你都有，略偏“${direction.name}”。${direction.meaning}` : direction.meaning
}

const resultIn = (leaning: Leaning): AssessDimensionResult => ({
  catalog_name: leaning.dimension.name,
  direction_info: leaning.dimension.directions.map(({ name, mark }) => ({ name, mark })),
  direction: { mark: leaning.direction.mark },
  rate: leaning.rate,
  other_rate: leaning.rate && 100 - leaning.rate,
  anaylsis: meaningOf(leaning),
})

const unknown = { name: '还看不出结果', text: '收到的作答太少，暂时无法得出结论。找一段安静的时间，把题目答完再看看。' }

const paragraph = (text: string) => `<p>${text}</p>`

function summaryOf({ portraits }: Library, { questions }: Assessment, leanings: Leaning[], { answers }: Practice) {
  const code = leanings.map(({ rate, direction }) => (rate ? direction.mark : '?')).join('')
  const missing = questions.filter((id) => !answers.has(id)).length
  const isHalfDone = missing * 2 <= questions.length
  const { name, text } = (isHalfDone && portraits.find(({ marks }) => code.startsWith(marks))) || unknown
  const clearest = leanings.filter(({ rate }) => rate > 50).sort((a, b) => b.rate - a.rate)
  const content = [paragraph(text)]
  if (clearest.length) {
    const [{ direction, rate }] = clearest
    const advice = clearest.map((each) => `<li>${each.direction.advice}</li>`).join('')
    content.push(paragraph(`<b>最鲜明的一面</b>：${direction.name}，占${rate}%。`))
    content.push(`${paragraph('<b>给你的建议</b>')}<ul>${advice}</ul>`)
  }
  if (missing) content.push(paragraph(`有${missing}道题没有收到作答，结果仅供参考。`))
  return { code, name, text, content: content.join('') }
}

/**
 * Whether the user may read the analysis: it comes with the assessment, it is free, they have bought it, or they have
 * added the adviser as a contact.
 */
function mayReadAnalysis(world: World, test: Assessment, user?: User) {
  const ware = wareOf(world, test.id)
  if (isSoldBefore(test) || isCollege(world) || !ware.specs[0].price) return true
  const isExplained = test.payMode !== payModes.after && user?.has.contacts.includes('teacher')
  return isExplained || mayStudy(world, user, ware)
}

/** Finds a finished assessment by the id of its practice. `reader` may be another user than the one who took it. */
function reportAt(world: World, id?: Loose, reader?: User) {
  const { library, users } = world
  const finished = users.flatMap((taker) =>
    taker.has.practices.flatMap((practice) => {
      const test = practice.sub_time ? assessmentOf(library, practice) : undefined
      return test ? { id: practice.id, taker, practice, test } : []
    }),
  )
  const found = rowOf(finished, id)
  const { taker, practice, test } = found
  const leanings = test.dimensions.map((dimension) => leaningIn(library, dimension, practice))
  return {
    ...found,
    leanings,
    summary: summaryOf(library, test, leanings, practice),
    isOpen: [taker, reader].some((user) => mayReadAnalysis(world, test, user)),
  }
}

export function reportFor(world: World, id?: Loose, reader?: User): AssessReport {
  const { taker, practice, test, leanings, summary, isOpen } = reportAt(world, id, reader)
  const { code, name, content } = summary
  const ware = wareOf(world, test.id)
  const { product, showcase } = ware
  return {
    id: practice.id,
    product_id: test.id,
    is_receive: Number(isOpen),
    pay_mode: test.payMode,
    tip: test.payMode === payModes.after ? `解锁${test.dimensions.length}个维度的分析和建议` : '添加顾问，领取解读',
    assess: {
      // only the user who took the assessment may open its questions, because they come with the answers
      show_analysis: Number(test.showsMeanings && reader === taker),
      kf_qrcode: '/assets-server/code/1.png',
      product: {
        name: product.name,
        product_type: product.product_type,
        product_type_name: product.product_type_name,
        virtual_sales: product.virtual_sales,
        head_imgs: showcase.pictures,
        // the report page reads the current price from `original_price`
        specs: specsOf(world, ware).map((spec) => ({ ...spec, original_price: inYuan(toFen(spec.sale_price)) })),
      },
    },
    user: publicProfileOf(taker),
    practice: { exam_time: timeTaken(world.library, practice), sub_time: practice.sub_time },
    result: {
      user_code: code,
      direction_count: test.dimensions.length * 2,
      // don't send the analysis before it is paid for
      dimension: isOpen ? leanings.map(resultIn) : [],
      summary: isOpen ? { code, name, content } : { code, name: '', content: '' },
    },
  }
}

/** Returns the address of the report's picture. The address contains all texts that the picture shows. */
export function reportPoster(world: World, id?: Loose, reader?: User) {
  const { taker, practice, test, leanings, summary, isOpen } = reportAt(world, id, reader)
  if (!isOpen) throw new Refused('解锁分析后才能下载报告')
  const bars = leanings.map(({ dimension: { directions }, direction, rate }) =>
    [...directions.map(({ name }) => name), directions.indexOf(direction), rate].join(),
  )
  const parts = [publicProfileOf(taker).nickname_two, test.name, summary.code, summary.name, summary.text, ...bars]
  return `/assets-server/report/${practice.id}/${parts.map(encodeURIComponent).join('/')}.png`
}
