import { drawing } from './files.ts'
import { landscape, lights } from './scenery.ts'
import { group, pick, rect, svg, turn } from './svg.ts'

/** The background colours of the avatars. */
const grounds = ['#ffd9c2', '#cfe3ff', '#e5dcff', '#d5f0e2', '#ffecc2', '#d9edf2', '#ffdbe4', '#e3e7ee']

/** Head and shoulders on 200 × 200. */
export const bust = (n: number) => drawing(`parts/person/${turn(n, grounds.length)}`)

export const avatar = (n: number) => svg(200, 200, rect(0, 0, 200, 200, pick(grounds, n)) + bust(n), 'fill')

/** A teacher in a landscape. `n` is the number of the teacher's avatar; each `view` has another position and landscape. */
export function portrait(n: number, view: number) {
  const [x, size] = pick(
    [
      [190, 2.1],
      [430, 1.7],
      [40, 1.5],
    ],
    view,
  )
  const place = n + 3 * view
  return svg(
    800,
    536,
    group('scale(1.2)', landscape(place, pick(lights, place))) +
      group(`translate(${x} ${536 - 200 * size}) scale(${size})`, bust(n)),
    'fill',
  )
}
