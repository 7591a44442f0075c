import type { PictureEntry } from '@/common/api/pageTemplate'
import type { Loose } from '@/common/api/records'
import { asNumber, atCode, listOf } from '@/common/utils/loose'
import { px } from '@/common/utils/units'

export interface CubeSettings {
  rubiksCubeType?: Loose
  pageMargin?: Loose
  imgMargin?: Loose
  imageList?: PictureEntry[] | null
}

interface Arrangement {
  columns: number
  /** How many columns and rows each picture takes. */
  cells: [across: number, down: number][]
  /** The height of a row in pixels, which may depend on the gap. Without it, a cell is as high as a column is wide. */
  row?: (gap: number) => number
}

const alike = (count: number) => Array.from({ length: count }, (): [number, number] => [1, 1])

/** The index is `rubiksCubeType`. */
const arrangements: Arrangement[] = [
  { columns: 2, cells: alike(2), row: () => 100 },
  { columns: 3, cells: alike(3), row: () => 150 },
  { columns: 4, cells: alike(4), row: () => 150 },
  { columns: 2, cells: alike(4) },
  { columns: 2, cells: [[1, 2], ...alike(2)], row: () => 150 },
  { columns: 2, cells: [[2, 1], ...alike(2)] },
  { columns: 4, cells: [[2, 2], [2, 1], ...alike(2)], row: (gap) => (300 - gap) / 2 },
]

/** Returns the styles for a cube's grid and its pictures. Undefined for an unknown type, or if there are no pictures. */
export function layOutCube({ rubiksCubeType, pageMargin = 12, imgMargin, imageList }: CubeSettings) {
  const arrangement = atCode(arrangements, rubiksCubeType)
  if (!arrangement) return
  const { columns, cells, row } = arrangement
  const gap = asNumber(imgMargin)
  // Pictures of equal size have half a gap around them, and take the places of missing ones. In other cubes, only a missing first
  // picture gives up its place.
  const isEven = cells.every(([across, down]) => across * down === 1)

  const pictures = listOf(imageList)
    .slice(0, cells.length)
    .map((entry, position) => {
      const [across, down] = cells[position]!
      const style = { gridArea: `span ${down} / span ${across}`, paddingTop: row ? undefined : `${100 / across}%` }
      return { entry, style }
    })
    .filter(({ entry }, position) => entry.src || (!isEven && position > 0))
  if (!pictures.length) return

  const rim = isEven ? gap / 2 : 0
  const grid = {
    gridTemplateColumns: `repeat(${columns}, 1fr)`,
    gridAutoRows: row && px(row(gap)),
    gridGap: px(gap),
    padding: `${px(rim)} ${px(asNumber(pageMargin) + rim)}`,
  }
  return { grid, pictures }
}
