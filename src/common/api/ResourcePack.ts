import { family } from './endpoint'
import type { Loose, NumberedPage, Paging, ProductSummary } from './records'
import type { Lesson } from './study'

/** What is in a pack. Any other code means products. */
export const PackType = { files: 2, questionSheets: 3 } as const

export interface PackRecord {
  name: string
  desc: string
  cover_img: string
  /** A colour. */
  page_background: string
  /** 0: rows of text. Otherwise the rows have a picture, 1: square, 2: wide, 3: a red tile. */
  showimgtype: Loose
  /** One of PackType's codes. */
  pack_type: Loose
}

type PackItem = Pick<
  ProductSummary,
  | 'name'
  | 'img'
  | 'tags'
  | 'product_type'
  | 'product_type_name'
  | 'sub_title'
  | 'is_discount'
  | 'is_seckill'
  | 'original_price'
  | 'sale_price'
  | 'virtual_sales'
>

export interface PackSource {
  /** In a pack of products, the id of the product. */
  source_id: number
  file_name?: string
  /** "word" is a document. */
  file_type?: string
  is_open?: Loose
  /** 0 if it is free for everybody. */
  study_way?: Loose
  /** The member level that opens it. */
  pay_level_id?: Loose
  level_name?: string
  /** Only for a question sheet. */
  type_name?: string
  extra: Partial<PackItem> & { type_name?: string; q_number?: Loose }
}

export interface PackFile extends Omit<Lesson, 'video' | 'content'> {
  name?: string
  text_content?: string
  video_id?: Loose
  player_token?: string
}

export interface ResourcePackPaths {
  '/ResourcePack/detail': (sent: { pack_id: Loose }) => PackRecord
  '/ResourcePack/source': (sent: Paging & { pack_id: Loose }) => NumberedPage<PackSource>
  /** For a question sheet, returns the ids of its questions. */
  '/ResourcePack/sourceDetail': (sent: { pack_id: Loose; source_id: Loose }) => PackFile | number[]
  '/pack/studyProgress': (sent: { pack_id: Loose; source_id: Loose; time: number }) => unknown
}

const endpoint = family<ResourcePackPaths>()

export const apiResourcePackDetail = endpoint('/ResourcePack/detail', { login: false })
export const apiResourcePackSource = endpoint('/ResourcePack/source', { login: false })
export const apiResourcePackSourceDetail = endpoint('/ResourcePack/sourceDetail', { login: false })
export const apiPackStudyProgress = endpoint('/pack/studyProgress', { changes: false, mask: false })
