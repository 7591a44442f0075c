/*
 * Checks which pictures a cube draws when some are missing, surplus or of an unknown type.
 */
import { expect, it } from 'vitest'
import { layOutCube } from './cubes'

it.each([
  [0, 'a,b,c,d,e', 'a,b'],
  ['2', 'a,b,c', 'a,b,c'],
  [1, ',b,,d', 'b'],
  [3, 'a,,c,d', 'a,c,d'],
  [4, 'a,,c', 'a,,c'],
  [6, ',b,,d', 'b,,d'],
  [0, ',,c', undefined],
  [7, 'a,b', undefined],
  ['', 'a,b', undefined],
])('a cube of type %j with the pictures "%s" has the cells %j', (rubiksCubeType, given, drawn) => {
  // An empty part becomes a picture without a source: ",b,,d" gives four entries, two of them
  // empty.
  const cube = layOutCube({ rubiksCubeType, imageList: given.split(',').map((src) => ({ src })) })
  expect(cube?.pictures.map(({ entry }) => entry.src).join()).toBe(drawn)
})
