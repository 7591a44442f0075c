import { Capacitor } from '@capacitor/core'
import { showModal } from './dialogs'
import { ShownError } from './errors'

/** A file that the user has picked; `path` names it on this phone until it is released. */
export interface PickedFile {
  path: string
  /** As it is called where it came from. */
  name: string
  size: number
}

interface PickOptions {
  /** Kinds of files, as in "image/*" or ".pdf,.docx". */
  accept?: string
  count?: number
}

const files = new Map<string, Blob>()
let lastFile = 0

// phones name every picture alike, and files are stored under the last part of their path
function keep(file: Blob, name: string): PickedFile {
  const ending = name.match(/\.[a-z\d]+$/i)?.[0].toLowerCase() ?? ''
  const unique = `${Date.now().toString(36)}${(++lastFile).toString(36)}${Math.random().toString(36).slice(2, 10)}`
  const path = `/picked/${unique}${ending}`
  files.set(path, file)
  return { path, name, size: file.size }
}

/** The content of a picked file. */
export function localFile(path: string) {
  const file = files.get(path)
  if (!file) throw new Error(`no file ${path}`)
  return file
}

/** Frees the memory of a picked file that is no longer needed. */
export function releaseFile(path: string) {
  files.delete(path)
}

/** Lets the user choose files; none when he thinks better of it. A browser also offers him files of other kinds. */
function pickFiles({ accept, count = 1 }: PickOptions = {}): Promise<PickedFile[]> {
  const input = document.createElement('input')
  input.type = 'file'
  input.accept = accept ?? ''
  input.multiple = count > 1
  input.hidden = true
  // an iPhone may forget a field that stands nowhere, and what was picked with it
  document.body.append(input)
  return new Promise<PickedFile[]>((resolve) => {
    input.oncancel = () => resolve([])
    input.onchange = () => resolve([...(input.files ?? [])].slice(0, count).map((file) => keep(file, file.name)))
    input.click()
  }).finally(() => input.remove())
}

/** What fits through a phone's connection before the upload is given up. */
const mostMegabytes = 100

/** Lets the user choose a film. It fails with what he can do about it when the file is no film, or too large. */
export async function pickFilm(): Promise<PickedFile | undefined> {
  const [film] = await pickFiles({ accept: 'video/*' })
  if (!film) return
  const isFilm = localFile(film.path).type.startsWith('video/')
  if (isFilm && film.size <= mostMegabytes * 2 ** 20) return film
  releaseFile(film.path)
  throw new ShownError(
    isFilm ? `视频不能超过${mostMegabytes}MB，请剪短或压缩后重新上传` : '这里只能上传视频，请重新选择',
  )
}

/** The kinds of pictures that every phone can show, and the endings of their names. */
const pictureEndings: Record<string, string> = { 'image/png': '.png', 'image/jpeg': '.jpg', 'image/gif': '.gif' }

/**
 * Lets the user take or choose pictures, and makes them fit to send. That takes a moment, which begins with `onChosen`.
 * A file that is no picture stays out, and the user is told.
 */
export async function pickPictures({ count = 1, onChosen = () => {} } = {}): Promise<PickedFile[]> {
  const picked = await (Capacitor.isNativePlatform() ? askPhone(count) : pickFiles({ accept: 'image/*', count }))
  onChosen()
  const pictures = await Promise.all(
    picked.map(async ({ path, name }) => {
      const picture = await fitPicture(localFile(path))
      releaseFile(path)
      return picture && keep(picture, name.replace(/(\.\w+)?$/, pictureEndings[picture.type] ?? ''))
    }),
  )
  const fit = pictures.filter((picture) => !!picture)
  if (fit.length < picked.length) void showModal({ content: '无法识别所选图片，请选择JPG、PNG或GIF格式的图片' })
  return fit
}

/** A packaged app's own file picker knows the album alone, not the camera. */
async function askPhone(count: number): Promise<PickedFile[]> {
  const { takePictures } = await import('./camera')
  return (await takePictures(count)).map(({ content, format }) => keep(content, `picture.${format}`))
}

/** The longest side that a picture needs on any of our pages, in pixels. */
const longestSide = 1600

/** The picture itself, or as a JPEG where it is too large or of another kind. Nothing for what this phone can't draw. */
async function fitPicture(file: Blob): Promise<Blob | undefined> {
  const address = URL.createObjectURL(file)
  try {
    const picture = await load(address)
    const scale = Math.min(1, longestSide / Math.max(picture.naturalWidth, picture.naturalHeight))
    const isKnown = file.type in pictureEndings
    if (scale === 1 && isKnown) return file
    const canvas = document.createElement('canvas')
    canvas.width = picture.naturalWidth * scale
    canvas.height = picture.naturalHeight * scale
    const context = canvas.getContext('2d')!
    // a JPEG would show what is transparent in black
    context.fillStyle = '#ffffff'
    context.fillRect(0, 0, canvas.width, canvas.height)
    context.drawImage(picture, 0, 0, canvas.width, canvas.height)
    const drawn = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', 0.85))
    return drawn ?? (isKnown ? file : undefined)
  } catch {
    return undefined
  } finally {
    URL.revokeObjectURL(address)
  }
}

function load(address: string) {
  return new Promise<HTMLImageElement>((resolve, reject) => {
    const picture = new Image()
    picture.onload = () => resolve(picture)
    picture.onerror = reject
    picture.src = address
  })
}
