import { Capacitor } from '@capacitor/core'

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

/** Lets the user choose files; none when he thinks better of it. */
export function pickFiles({ accept, count = 1 }: PickOptions = {}): Promise<PickedFile[]> {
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

/**
 * Lets the user take or choose pictures, and makes them small enough to send. That takes a moment, which begins with
 * `onChosen`.
 */
export async function pickPictures({ count = 1, onChosen = () => {} } = {}): Promise<PickedFile[]> {
  const picked = await (Capacitor.isNativePlatform() ? askPhone(count) : pickFiles({ accept: 'image/*', count }))
  onChosen()
  return Promise.all(
    picked.map(async (file) => {
      const content = localFile(file.path)
      const small = await shrink(content)
      if (small === content) return file
      releaseFile(file.path)
      return keep(small, file.name.replace(/\.\w+$/, '.jpg'))
    }),
  )
}

/** A packaged app's own file picker knows the album alone, not the camera. */
async function askPhone(count: number): Promise<PickedFile[]> {
  const { takePictures } = await import('./camera')
  return (await takePictures(count)).map(({ content, format }) => keep(content, `picture.${format}`))
}

/** The longest side that a picture needs on any of our pages, in pixels. */
const longestSide = 1600

async function shrink(file: Blob): Promise<Blob> {
  const address = URL.createObjectURL(file)
  try {
    const picture = await load(address)
    const scale = longestSide / Math.max(picture.naturalWidth, picture.naturalHeight)
    if (scale >= 1) return file
    const canvas = document.createElement('canvas')
    canvas.width = picture.naturalWidth * scale
    canvas.height = picture.naturalHeight * scale
    const context = canvas.getContext('2d')!
    // a JPEG would show what is transparent in black
    context.fillStyle = '#ffffff'
    context.fillRect(0, 0, canvas.width, canvas.height)
    context.drawImage(picture, 0, 0, canvas.width, canvas.height)
    return await new Promise((resolve) => canvas.toBlob((small) => resolve(small ?? file), 'image/jpeg', 0.85))
  } catch {
    // a format that this web view can't draw goes as it is
    return file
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
