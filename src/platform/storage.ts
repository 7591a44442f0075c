/** What the phone keeps for the app between two starts. Nothing else may be written: signing out clears it all. */
export interface Stored {
  store_id: number
  token: string
  appname: string
  applogo: string
  share_id: number | string
  yguserid: number | string
  /** The current question bank of a signed-out user. */
  q_id: number | string
  /** The user's question banks, as the tab and its list pages hand them to each other. */
  qtopdata: object[]
  /** 1 once a list page has switched the bank, until the tab does. */
  question_back_type: 0 | 1
  isclick: number
  /** The navigation entry that opened a custom page. */
  custom_id: number | string
  custom_name: string
  /** The kind of account that an institution's sign-in answered. */
  user_table: string
  is_open_agree: boolean
  /** The user's practice settings, as the server has them or is about to. */
  Question: object
  /** How many notes have been written on this phone. */
  note_number: number
  /** The latest keywords of the product search, the newest first. */
  searchHistoryList: string[]
  /** The chapters that the last course catalogue has loaded. */
  parentSourceList: object[]
  /** The campus whose classes the booking pages show. */
  doorInfo: object
  /** 1 once the user has gone to make up the days that he missed of this clock-in product. */
  [flag: `isShowClock_${string}`]: 1
}

// a private window may refuse to keep anything; the app then works until it is closed
const memory = new Map<string, string>()
const kept: Pick<Storage, 'getItem' | 'setItem' | 'clear'> = (() => {
  try {
    localStorage.getItem('')
    return localStorage
  } catch {
    return {
      getItem: (key) => memory.get(key) ?? null,
      setItem: (key, text) => void memory.set(key, text),
      clear: () => memory.clear(),
    }
  }
})()

export const storage = {
  get<Key extends keyof Stored>(key: Key): Stored[Key] | undefined {
    const text = kept.getItem(key)
    if (text === null) return undefined
    try {
      return JSON.parse(text)
    } catch {
      return undefined
    }
  },
  set<Key extends keyof Stored>(key: Key, value: Stored[Key]) {
    kept.setItem(key, JSON.stringify(value))
  },
  clear() {
    kept.clear()
  },
}
