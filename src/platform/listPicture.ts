import { ShownError } from './errors'

interface Row {
  /** The large text on the left. `underLead` is shown below it. */
  lead: string
  underLead: string
  title: string
  note: string
}

interface ListPicture {
  title: string
  note: string
  rows: Row[]
}

// The picture is 750 units wide. All sizes are in these units.
const width = 750
const headHeight = 180
const rowHeight = 144
const pixelsPerUnit = 2

/** Draws a list as a picture that the user can save or send. Returns the picture's address. */
export async function drawList({ title, note, rows }: ListPicture) {
  // Drawing blocks the page, so first let the message about it appear.
  await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)))

  const canvas = document.createElement('canvas')
  const height = headHeight + rows.length * rowHeight + 32
  canvas.width = width * pixelsPerUnit
  canvas.height = height * pixelsPerUnit
  const context = canvas.getContext('2d')
  if (!context) throw new ShownError('图片生成失败，请稍后再试')
  context.scale(pixelsPerUnit, pixelsPerUnit)
  const style = getComputedStyle(document.body)

  const fill = (ink: string, ...area: [x: number, y: number, width: number, height: number]) => {
    context.fillStyle = ink
    context.fillRect(...area)
  }

  const cut = (text: string, room: number) => {
    if (context.measureText(text).width <= room) return text
    const letters = [...text]
    while (letters.length && context.measureText(`${letters.join('')}…`).width > room) letters.pop()
    return `${letters.join('')}…`
  }

  const write = (text: string, x: number, y: number, { size = 28, weight = 400, ink = '#1a1a1a' } = {}) => {
    context.font = `${weight} ${size}px ${style.fontFamily}`
    context.fillStyle = ink
    context.fillText(cut(text, width - 40 - x), x, y)
  }

  fill('#ffffff', 0, 0, width, height)
  fill(`rgb(${style.getPropertyValue('--main')})`, 0, 0, width, headHeight)
  write(title, 40, 84, { size: 44, weight: 600, ink: '#ffffff' })
  write(note, 40, 136, { ink: '#ffffff' })

  rows.forEach((row, index) => {
    const top = headHeight + index * rowHeight
    write(row.lead, 40, top + 66, { size: 36, weight: 600 })
    write(row.underLead, 40, top + 106, { size: 24, ink: '#666666' })
    write(row.title, 200, top + 66, { size: 30, weight: 600 })
    write(row.note, 200, top + 106, { size: 24, ink: '#666666' })
    if (index) fill('#eeeeee', 40, top, width - 80, 1)
  })
  return canvas.toDataURL()
}
