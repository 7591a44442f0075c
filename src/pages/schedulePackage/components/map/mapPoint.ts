import type { Position } from '@/common/api/scheduleIndex'
import { asNumber } from '@/common/utils/loose'

/** The latitude and longitude for a map. Undefined if the server has none: the fields are then missing, empty or 0. */
export function mapPoint({ latitude, longitude }: Partial<Position>): [number, number] | undefined {
  const point: [number, number] = [asNumber(latitude), asNumber(longitude)]
  const [north, east] = point
  return (north || east) && Math.abs(north) <= 90 && Math.abs(east) <= 180 ? point : undefined
}
