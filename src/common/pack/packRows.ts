import { PackType, type PackRecord, type PackSource } from '@/common/api/ResourcePack'
import type { Loose, ProductSummary } from '@/common/api/records'
import { priceBy, usersText, type Display } from '@/common/product/productCards'
import { asNumber, atCode, isOne, isValue } from '@/common/utils/loose'

/** The kinds of pictures that a row can have, in the order of the server's codes. */
const forms = ['none', 'square', 'wide', 'tile'] as const

export type RowForm = (typeof forms)[number]

/**
 * Returns which picture the rows of a pack have. If the tenant shows no pictures for question banks, the kinds in `hidden` become
 * "none".
 */
export function rowForm({ showimgtype }: PackRecord, question_has_img: Loose | undefined, hidden: RowForm[]): RowForm {
  const form = atCode([...forms], showimgtype) ?? 'none'
  return isValue(question_has_img, 0) && hidden.includes(form) ? 'none' : form
}

const kindOf = (pack_type: Loose) =>
  isValue(pack_type, PackType.files) ? 'files' : isValue(pack_type, PackType.questionSheets) ? 'sheets' : 'products'

export type Opening = 'product' | 'gate' | 'sheet' | 'document' | 'liveVideo' | 'lesson'

/** What a tap on a source opens. A product always opens, because its own page checks whether the user may use it. */
export function openingOf(pack_type: Loose, { is_open, study_way, file_type }: PackSource): Opening {
  const kind = kindOf(pack_type)
  if (kind === 'products') return 'product'
  if (!isOne(is_open) && !isValue(study_way, 0)) return 'gate'
  if (kind === 'sheets') return 'sheet'
  if (file_type === 'word') return 'document'
  return file_type === 'live_video' ? 'liveVideo' : 'lesson'
}

interface RowText {
  title?: string
  /** A tag before the title. */
  chip?: string
  /** The kind of source, or its number of questions. */
  label?: string
  /** The member level that opens the source. Undefined if it is free for everybody. */
  level?: string
  isFree?: boolean
  /** How many were sold. Only products have this text, and a price beside it. */
  sold?: string
}

/** The texts in a row without a picture. */
export function rowText(pack_type: Loose, { file_name, type_name, study_way, level_name, extra }: PackSource): RowText {
  const access = isValue(study_way, 0) ? { isFree: true } : { level: level_name }
  switch (kindOf(pack_type)) {
    case 'files':
      return { title: file_name, label: extra.type_name, ...access }
    case 'sheets':
      return { title: extra.name, chip: type_name, label: `共${asNumber(extra.q_number)}题`, ...access }
    default:
      return { title: extra.name, chip: extra.product_type_name, sold: usersText(extra as ProductSummary) }
  }
}

export const sourcePrice = ({ sale_price, product_type }: PackSource['extra'], display: Display) =>
  priceBy({ free: '限免', signBeforeFree: true }, sale_price, product_type, display)
