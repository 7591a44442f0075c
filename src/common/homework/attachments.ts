import { listOf } from '@/common/utils/loose'
import { getFileExtension } from '@/common/utils/texts'
import { webAddress } from '@/platform/webAddress'

export type AttachmentKind = 'image' | 'file'

/** What goes along with an answer that is being written. */
export interface Attachment {
  kind: AttachmentKind
  url: string
  /** As the file is called on the user's phone. */
  name: string
}

export const mostPictures = 4

/** Pictures and a file exclude each other, and there is only one file. */
export const takes = (kind: AttachmentKind, held: Attachment[]) =>
  kind === 'file' ? !held.length : held.every((one) => one.kind === 'image')

/** What was handed in, without addresses that somebody has made up to run a script or to read the phone's files. */
export const onTheWeb = (files?: (string | null)[] | null) => listOf(files).filter(webAddress)

/** What a file that was handed in is called: the end of its address. */
export function fileName(address: string) {
  const name = address
    .replace(/[?#].*/, '')
    .split('/')
    .pop()!
  try {
    return decodeURIComponent(name)
  } catch {
    // a name may hold a "%" that stands for itself
    return name
  }
}

const faces: Record<string, 'picture' | 'sound' | 'film'> = {
  png: 'picture',
  jpeg: 'picture',
  jpg: 'picture',
  gif: 'picture',
  mp3: 'sound',
  mp4: 'film',
}

/** How an attachment is shown that has been handed in. Only endings in small letters are known. */
export const faceOf = (address: string) => faces[getFileExtension(address)] ?? 'document'
