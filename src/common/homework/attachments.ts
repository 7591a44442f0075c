import { listOf } from '@/common/utils/loose'
import { getFileExtension } from '@/common/utils/texts'
import { webAddress } from '@/platform/webAddress'

export type AttachmentKind = 'image' | 'file'

/** A file that the user has added to an answer. */
export interface Attachment {
  kind: AttachmentKind
  url: string
  /** The name of the file on the user's phone. */
  name: string
}

export const maxPictures = 4

/** Whether the user can add a file of this kind. An answer can have several pictures or one other file, but not both. */
export const canAdd = (kind: AttachmentKind, held: Attachment[]) =>
  kind === 'file' ? !held.length : held.every((one) => one.kind === 'image')

/**
 * The addresses of the files that were handed in. Leaves out addresses that could run a script or read files of the phone.
 */
export const webAddresses = (files?: (string | null)[] | null) => listOf(files).filter(webAddress)

/** The name of a file, which is the end of its address. */
export function fileName(address: string) {
  const name = address
    .replace(/[?#].*/, '')
    .split('/')
    .pop()!
  try {
    return decodeURIComponent(name)
  } catch {
    // A name may contain a "%" that isn't part of a code.
    return name
  }
}

const fileTypes: Record<string, 'picture' | 'sound' | 'video'> = {
  png: 'picture',
  jpeg: 'picture',
  jpg: 'picture',
  gif: 'picture',
  mp3: 'sound',
  mp4: 'video',
}

/** How a file is shown after it was handed in. This is intended: with an extension in capitals, such as PNG, it is a document. */
export const fileTypeOf = (address: string) => fileTypes[getFileExtension(address)] ?? 'document'
