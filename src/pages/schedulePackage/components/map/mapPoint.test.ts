import { expect, it } from 'vitest'
import { mapPoint } from './mapPoint'

it.each([
  [{ latitude: 25.04, longitude: 102.71 }, [25.04, 102.71]],
  [{ latitude: '25.04', longitude: ' 102.71 ' }, [25.04, 102.71]],
  [{ latitude: '', longitude: '' }, undefined],
  [{ latitude: 0, longitude: '0' }, undefined],
  [{}, undefined],
  [{ latitude: '北纬25度', longitude: '东经102度' }, undefined],
  // Latitude and longitude are swapped.
  [{ latitude: 102.71, longitude: 25.04 }, undefined],
])('%o gives the point %o', (place, point) => {
  expect(mapPoint(place)).toEqual(point)
})
