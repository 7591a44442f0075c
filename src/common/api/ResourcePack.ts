import { family } from './endpoint'
import type { Loose, NumberedPage, Paging, ProductSummary } from './records'
import type { Lesson } from './study'

/** 2 files, 3 question sheets, anything else products. */
export const PackType = { files: 2, questionSheets: 3 } as const

export interface PackRecord {
  name: string
  desc: string
  cover_img: string
  /** A colour. */
  page_background: string
  /** 0 rows of text; with a picture 1 square, 2 wide, 3 a red tile. */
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
  /** A product's own id where the pack holds products. */
  source_id: number
  file_name?: string
  /** "word" is a document. */
  file_type?: string
  is_open?: Loose
  /** 0 when it is free for everybody. */
  study_way?: Loose
  /** The member level that opens it. */
  pay_level_id?: Loose
  level_name?: string
  /** Of a question sheet. */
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
  /** A question sheet is answered by the ids of its questions. */
  '/ResourcePack/sourceDetail': (sent: { pack_id: Loose; source_id: Loose }) => PackFile | number[]
  '/pack/studyProgress': (sent: { pack_id: Loose; source_id: Loose; time: number }) => unknown
}

const endpoint = family<ResourcePackPaths>()

export const apiResourcePackDetail = endpoint('/ResourcePack/detail', { login: false })
export const apiResourcePackSource = endpoint('/ResourcePack/source', { login: false })
export const apiResourcePackSourceDetail = endpoint('/ResourcePack/sourceDetail', { login: false })
export const apiPackStudyProgress = endpoint('/pack/studyProgress', { mask: false })
