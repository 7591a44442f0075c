/** What happens to a live lesson at its planned end. */
export type LiveEnding = 'recorded' | 'processing' | 'cancelled' | 'overrun'

/** A live lesson. Its day is relative to today, so that there are always lessons yesterday, today and tomorrow. */
export interface LiveHour {
  id: number
  /** The id of the vendor's room. */
  room: number
  /** The id of its product. */
  product: number
  title: string
  /** Days from today. */
  day: number
  /** The hour at which it begins. By default the current hour. */
  hour?: number
  minutes: number
  teacher?: { avatar: string; nickname: string }
  ending: LiveEnding
  /** It is for another group of the class: the user sees it in the list, but can't enter the room. */
  isOthers?: boolean
}
