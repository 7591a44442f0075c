import { PackType, type PackRecord, type PackSource } from '@/common/api/ResourcePack'
import type { Loose, ProductSummary } from '@/common/api/records'
import { priceBy, usersText, type Display } from '@/common/product/productCards'
import { asNumber, atCode, isOne, isValue } from '@/common/utils/loose'

/** What a row has for a picture, in the order of the server's codes. */
const forms = ['none', 'square', 'wide', 'tile'] as const

export type RowForm = (typeof forms)[number]

/** `hidden` has the forms that give way to rows of text where the tenant shows no pictures of question banks. */
export function rowForm({ showimgtype }: PackRecord, question_has_img: Loose | undefined, hidden: RowForm[]): RowForm {
  const form = atCode([...forms], showimgtype) ?? 'none'
  return isValue(question_has_img, 0) && hidden.includes(form) ? 'none' : form
}

const kindOf = (pack_type: Loose) =>
  isValue(pack_type, PackType.files) ? 'files' : isValue(pack_type, PackType.questionSheets) ? 'sheets' : 'products'

export type Opening = 'product' | 'gate' | 'sheet' | 'document' | 'liveVideo' | 'lesson'

/** What a tap on a source leads to. Products have gates of their own. */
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
  /** Stands before the title. */
  chip?: string
  /** What the source is, or how large. */
  label?: string
  /** The level that opens it; nothing for what is free to everybody. */
  level?: string
  isFree?: boolean
  /** How many were sold. Only products have a price. */
  sold?: string
}

/** What a row without a picture says. */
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
