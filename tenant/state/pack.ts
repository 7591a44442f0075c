import type { PackRecord, PackType } from '../../src/common/api/ResourcePack'
import type { Lesson } from './library.ts'

export const packTypes: typeof PackType = { files: 2, questionSheets: 3 }

/** An entry of a resource pack: `id` is that of a product, a question sheet or a file. */
export interface PackEntry {
  id: number
  /** The lowest member level that may open it. Without a level, everybody may. */
  level?: number
  file?: Pick<Lesson, 'name' | 'file_type' | 'seconds' | 'url' | 'content'>
}

export interface Pack {
  id: number
  record: PackRecord
  entries: PackEntry[]
}
