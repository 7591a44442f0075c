// @vitest-environment happy-dom
import { expect, it } from 'vitest'
import { drawHalfRing } from './halfRing'

/** A fake canvas. `dot()` returns the centre of the last circle on it. */
function sheet() {
  const matrix = new DOMMatrix()
  let center: number[] = []
  const methods: Record<string, unknown> = {
    translate: (x: number, y: number) => matrix.translateSelf(x, y),
    rotate: (angle: number) => matrix.rotateSelf((angle * 180) / Math.PI),
    arc(x: number, y: number) {
      const point = matrix.transformPoint(new DOMPoint(x, y))
      center = [point.x, point.y]
    },
  }
  const context = new Proxy(methods, { get: (_, name: string) => methods[name] ?? (() => {}) })
  return { context: context as unknown as CanvasRenderingContext2D, dot: () => center }
}

it.each([
  [0, [210, 200]],
  [50, [112.5, 102.5]],
  [100, [210, 5]],
])('at %i percent the dot is at %o', (percent, [x, y]) => {
  const { context, dot } = sheet()
  const colors = { bgColor: '#eeeeee', progressColor: '#19be6b' }
  drawHalfRing(context, { width: 215, height: 215, strokeWidth: 10, percent, ...colors })
  expect(dot()[0]).toBeCloseTo(x!)
  expect(dot()[1]).toBeCloseTo(y!)
})
