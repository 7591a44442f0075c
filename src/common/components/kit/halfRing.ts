export interface Point {
  /** In pixels, or "50%" of the drawing's width for x, of its height for y. */
  x?: number | string
  y?: number | string
}

export interface Gradient {
  type?: 'linear' | 'radial'
  colors: { offset: number; color: string }[]
  start?: Point
  end?: Point
  /** The radius of a radial gradient, in pixels. */
  radius?: number
}

export interface HalfRing {
  width: number
  height: number
  /** 0 to 100. */
  percent: number
  strokeWidth: number
  bgColor: string
  progressColor: string | Gradient
  dotColor?: string
}

const along = (length: number, index: number | string) =>
  typeof index === 'string' && index.endsWith('%') ? (parseFloat(index) / 100) * length : Number(index)

function paint(context: CanvasRenderingContext2D, { progressColor, width, height }: HalfRing) {
  if (typeof progressColor === 'string') return progressColor
  const { type, colors, start, end, radius = width / 2 } = progressColor
  const endX = along(width, end?.x ?? '100%')
  const endY = along(height, end?.y ?? '50%')
  const gradient =
    type === 'radial'
      ? context.createRadialGradient(endX / 2, endY, 0, endX / 2, endY, radius)
      : context.createLinearGradient(along(width, start?.x ?? 0), along(height, start?.y ?? '50%'), endX, endY)
  for (const { offset, color } of colors) gradient.addColorStop(offset, color)
  return gradient
}

/** Draws a half ring that opens to the right and fills from its lower end. The canvas must be empty. */
export function drawHalfRing(context: CanvasRenderingContext2D, ring: HalfRing) {
  const { width, height, percent, strokeWidth, bgColor, progressColor } = ring
  const x = width / 2
  const y = height - strokeWidth / 2
  const radius = width / 2 - strokeWidth
  const end = Math.PI * (1 + percent / 100)

  function arc(to: number, color: string | CanvasGradient, cap: CanvasLineCap) {
    context.beginPath()
    context.arc(x, y, radius, Math.PI, to)
    context.lineWidth = strokeWidth
    context.lineCap = cap
    context.strokeStyle = color
    context.stroke()
  }

  // The code below draws the ring with both ends at the bottom. This turns it by 90 degrees, around the point that keeps all of
  // it inside a square canvas.
  context.translate(y / 2, y / 2)
  context.rotate(-Math.PI / 2)
  context.translate(-y / 2, -y / 2)

  arc(2 * Math.PI, bgColor, 'butt')
  arc(end, paint(context, ring), 'round')

  const dotX = x + radius * Math.cos(end)
  const dotY = y + radius * Math.sin(end)
  context.beginPath()
  context.arc(dotX, dotY, strokeWidth / 2 + 1, 0, 2 * Math.PI)
  context.lineWidth = 2
  context.strokeStyle = '#ffffff'
  context.stroke()
  context.beginPath()
  context.arc(dotX, dotY, strokeWidth / 2, 0, 2 * Math.PI)
  const lastColor = typeof progressColor === 'string' ? progressColor : progressColor.colors.at(-1)?.color
  context.fillStyle = ring.dotColor || lastColor || bgColor
  context.fill()
}
