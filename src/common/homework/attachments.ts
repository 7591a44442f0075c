import { getFileExtension } from '@/common/utils/texts'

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

const players: Record<string, 'film' | 'sound'> = { mp4: 'film', video: 'film', mp3: 'sound' }

/** What an attachment plays inside the app as. Without an answer it is a document. */
export const playerOf = (address: string) => players[getFileExtension(address)]
