import type { Position } from '@/common/api/scheduleIndex'
import { asNumber } from '@/common/utils/loose'

/** Latitude and longitude for a map, unless the server doesn't know them: then they are missing, empty or 0. */
export function mapPoint({ latitude, longitude }: Partial<Position>): [number, number] | undefined {
  const point: [number, number] = [asNumber(latitude), asNumber(longitude)]
  const [north, east] = point
  return (north || east) && Math.abs(north) <= 90 && Math.abs(east) <= 180 ? point : undefined
}
