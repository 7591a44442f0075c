import { Capacitor } from '@capacitor/core'
import { showModal } from './dialogs'
import { ShownError } from './errors'
import { loadPicture } from './loadPicture'
import { keepPagesDuring } from './pages/keptPages'
import { missingTurns } from './photoTurns'
import { unreadablePicture } from './pictureAccess'

/** A file that the user has picked. Pass its `path` to `localFile` to get the content. */
export interface PickedFile {
  path: string
  /** The file's original name. */
  name: string
}

const files = new Map<string, Blob>()
let lastFile = 0

// An upload is stored under the last part of its path. Phones give many pictures the same name, so make the path unique.
function keep(file: Blob, name: string): PickedFile {
  const extension = name.match(/\.[a-z\d]+$/i)?.[0].toLowerCase() ?? ''
  const unique = `${Date.now().toString(36)}${(++lastFile).toString(36)}${Math.random().toString(36).slice(2, 10)}`
  const path = `/picked/${unique}${extension}`
  files.set(path, file)
  return { path, name }
}

export function localFile(path: string) {
  const file = files.get(path)
  if (!file) throw new Error(`no file ${path}`)
  return file
}

/** Frees the memory of a picked file. Call this when the file is no longer needed. */
export function releaseFile(path: string) {
  files.delete(path)
}

/** Returns an empty list if the user cancels. Some browsers let the user choose files that `accept` excludes. */
function openFilePicker(accept: 'image/*' | 'video/*', count: number): Promise<File[]> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accept
  input.multiple = count > 1
  input.hidden = true
  // An iPhone may drop a field that isn't in the document, together with the picked files.
  document.body.append(input)
  return new Promise<File[]>((resolve) => {
    input.oncancel = () => resolve([])
    input.onchange = () => resolve([...(input.files ?? [])].slice(0, count))
    input.click()
  }).finally(() => input.remove())
}

/** A larger upload would take too long over a phone's connection, and time out. */
const maxMegabytes = 100

/** Lets the user choose a video. If the file is no video or too large, the error says what the user can do. */
export async function pickVideo(): Promise<PickedFile | undefined> {
  const [video] = await keepPagesDuring(openFilePicker('video/*', 1))
  if (!video) return
  if (!video.type.startsWith('video/')) throw new ShownError('这里只能上传视频，请重新选择')
  if (video.size > maxMegabytes * 2 ** 20) {
    throw new ShownError(`视频不能超过${maxMegabytes}MB，请剪短或压缩后重新上传`)
  }
  return keep(video, video.name)
}

/** The types of pictures that every phone can show, with their file extensions. */
const pictureExtensions: Record<string, string> = { 'image/png': '.png', 'image/jpeg': '.jpg', 'image/gif': '.gif' }

/**
 * Lets the user take or choose pictures, then calls `onChosen`, then prepares them for the upload, which takes a moment.
 * Leaves out files that aren't pictures, and tells the user.
 */
export async function pickPictures({ count = 1, onChosen = () => {} } = {}): Promise<PickedFile[]> {
  // In the installed app, the file picker would offer only the album, but not the camera.
  const chosen = Capacitor.isNativePlatform()
    ? await (await import('./camera')).takePictures(count)
    : await openFilePicker('image/*', count)
  onChosen()
  const prepared: PickedFile[] = []
  // One after the other, because each photo needs 50 MB or more while it is drawn.
  for (const file of chosen) {
    const picture = await preparePicture(file)
    if (picture) prepared.push(keep(picture, file.name.replace(/(\.\w+)?$/, pictureExtensions[picture.type]!)))
  }
  if (prepared.length < chosen.length) void showModal({ content: unreadablePicture })
  return prepared
}

/**
 * No page needs larger pictures. This limits the area, not the longer side: the text in a screenshot of ten screens can still
 * be read.
 */
const mostPixels = 1600 * 1200

/**
 * Returns the picture itself, or a smaller JPEG if it is too large or of another type. Returns undefined if this phone
 * can't draw it.
 */
async function preparePicture(file: Blob): Promise<Blob | undefined> {
  const address = URL.createObjectURL(file)
  let picture: HTMLImageElement | undefined
  try {
    picture = await loadPicture(address)
    const scale = Math.min(1, Math.sqrt(mostPixels / (picture.naturalWidth * picture.naturalHeight)))
    const isKnown = file.type in pictureExtensions
    if (scale === 1 && isKnown) return file
    const width = picture.naturalWidth * scale
    const height = picture.naturalHeight * scale
    const turns = await missingTurns(file)
    const canvas = document.createElement('canvas')
    canvas.width = turns % 2 ? height : width
    canvas.height = turns % 2 ? width : height
    const context = canvas.getContext('2d')!
    // In a JPEG, transparent parts would be black.
    context.fillStyle = '#ffffff'
    context.fillRect(0, 0, canvas.width, canvas.height)
    context.translate(canvas.width / 2, canvas.height / 2)
    context.rotate((turns * Math.PI) / 2)
    context.drawImage(picture, -width / 2, -height / 2, width, height)
    const drawn = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.85))
    return drawn ?? (isKnown ? file : undefined)
  } catch {
    return undefined
  } finally {
    // Otherwise, an iPhone keeps the drawn photo in memory.
    picture?.removeAttribute('src')
    URL.revokeObjectURL(address)
  }
}
