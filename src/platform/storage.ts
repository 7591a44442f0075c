/** Everything that the app stores on the phone. Signing out clears it, except for what `user_store.ts` keeps. */
export interface Stored {
  store_id: number
  token: string
  /** The id of the user to whom `token` belongs. */
  user_id: number | string
  appname: string
  applogo: string
  /**
   * The user who shared the link that opened the app. This is intended: when a signed-in user goes on to another page, their own
   * id replaces it. `goPageWithShareId` adds that id to the address, and `useSceneParams` stores it here.
   */
  share_id: number | string
  /** The staff member who referred the user. */
  yguserid: number | string
  /** The current question bank of a visitor. */
  q_id: number | string
  /** The user's question banks. The study tab and its list pages pass them to each other. */
  qtopdata: object[]
  /** 1 after the user has chosen another bank on a list page, until the study tab shows it. */
  question_back_type: 0 | 1
  /** 1 once the user has tapped the tab bar. The app only writes it. */
  isclick: number
  /** The link that opened a page without parameters, such as an entry of the tab bar. */
  custom_id: number | string
  custom_name: string
  /** The kind of account, as the server sent it after an institution's sign-in. */
  user_table: string
  is_open_agree: boolean
  /** The user's practice settings, including changes that the server doesn't have yet. */
  Question: object
  /** The latest unfinished practices on this phone, with the id of the user whom each belongs to. */
  practices: object[]
  /** Counts the user's changes on the server. Another window of the browser learns from it that it must load its lists again. */
  changes: number
  /** The latest purchases on this phone, with the id of the user whom each belongs to. */
  payments: object[]
  /** The pages from which the user has gone to another app. */
  leftPages: { pages: string[]; since: number }
  /** What users have written and not handed in yet. */
  drafts: object[]
  /** How many notes the user has written on this phone. */
  note_number: number
  /** The latest keywords of the product search, the newest one first. */
  searchHistoryList: string[]
  /** The chapters of the course catalogue that was loaded last. */
  parentSourceList: object[]
  /** At the last visit to the cart, there were coupons to claim. */
  hasCouponsToClaim: boolean
  /** The campus whose classes the booking pages show. */
  doorInfo: object
  /** 1 after the user has gone to make up missed days of this clock-in product. */
  [flag: `isShowClock_${string}`]: 1
}

/** What the phone hasn't stored, because a private window refuses that or the storage is full. It is lost when the app is closed. */
const memory = new Map<string, string>()
/** Undefined if the app may not use the phone's storage at all. */
const phoneStorage = openStorage()

function openStorage() {
  try {
    localStorage.getItem('')
    return localStorage
  } catch {
    return undefined
  }
}

/** The values of `setSoon` that aren't written yet. */
const waiting = new Map<keyof Stored, unknown>()
let timer: ReturnType<typeof setTimeout> | undefined

const read = (key: string) => memory.get(key) ?? phoneStorage?.getItem(key) ?? undefined

function write(key: string, text: string) {
  memory.set(key, text)
  if (!phoneStorage) return
  try {
    phoneStorage.setItem(key, text)
    memory.delete(key)
  } catch (error) {
    console.error(error)
  }
}

function writeWaiting() {
  clearTimeout(timer)
  timer = undefined
  for (const [key, value] of waiting) write(key, JSON.stringify(value))
  waiting.clear()
}

export const storage = {
  get<Key extends keyof Stored>(key: Key): Stored[Key] | undefined {
    if (waiting.has(key)) return waiting.get(key) as Stored[Key]
    const text = read(key)
    if (text === undefined) return undefined
    try {
      return JSON.parse(text)
    } catch {
      return undefined
    }
  },
  set<Key extends keyof Stored>(key: Key, value: Stored[Key]) {
    waiting.delete(key)
    write(key, JSON.stringify(value))
  },
  /**
   * For a value that changes with each letter that the user types. It is written at most twice a second, and at once when the user
   * leaves the app, because phones drop pages in the background. Don't change the value afterwards: `get` may return the same
   * object.
   */
  setSoon<Key extends keyof Stored>(key: Key, value: Stored[Key]) {
    waiting.set(key, value)
    if (timer) return
    timer = setTimeout(writeWaiting, 500)
    // Adding the same listener again has no effect.
    document.addEventListener('visibilitychange', writeWaiting)
    addEventListener('pagehide', writeWaiting)
  },
  remove(key: keyof Stored) {
    waiting.delete(key)
    memory.delete(key)
    phoneStorage?.removeItem(key)
  },
  /** Removes everything except for the values of these keys. */
  clear(...spared: (keyof Stored)[]) {
    writeWaiting()
    const texts = spared.map((key) => [key, read(key)] as const)
    memory.clear()
    phoneStorage?.clear()
    for (const [key, text] of texts) if (text !== undefined) write(key, text)
  },
}
