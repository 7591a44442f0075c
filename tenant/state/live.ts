/** What became of a live lesson when its time was up. */
export type LiveEnding = 'recorded' | 'processing' | 'cancelled' | 'overrun'

/** A lesson of a live class. It moves on with the calendar, so that there is always one yesterday, today and tomorrow. */
export interface LiveHour {
  id: number
  /** The vendor's room. */
  room: number
  /** The product that it belongs to. */
  product: number
  title: string
  /** Counted from today. */
  day: number
  /** The hour at which it begins; the present one unless said otherwise. */
  hour?: number
  minutes: number
  teacher?: { avatar: string; nickname: string }
  ending: LiveEnding
  /** For another group of the class: he sees it in the list, but has no place in its room. */
  isOthers?: boolean
}
