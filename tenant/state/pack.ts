import type { PackRecord, PackType } from '../../src/common/api/ResourcePack'
import type { Lesson } from './library.ts'

export const packTypes: typeof PackType = { files: 2, questionSheets: 3 }

/** What stands in a resource pack: a product, a question sheet or a file, by its id. */
export interface PackEntry {
  id: number
  /** The member level from which on it is open. Without one it is free for everybody. */
  level?: number
  file?: Pick<Lesson, 'name' | 'file_type' | 'seconds' | 'url' | 'content'>
}

export interface Pack {
  id: number
  record: PackRecord
  entries: PackEntry[]
}
