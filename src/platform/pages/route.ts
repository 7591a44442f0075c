/** A row of the table of pages. */
export interface Route {
  /** Without a leading slash. Upper and lower case matter. */
  path: string
  titleText: string
  /** The page draws its own title bar. */
  custom: boolean
  enablePullDownRefresh: boolean
  isTabBar: boolean
  tabBarIndex: number
  isEntry: boolean
  /** The page says why the app has stopped. A reload opens the entry page instead, because the reason may be gone. */
  isDeadEnd?: boolean
  /** The phone's back key leaves the app here. */
  isQuit: boolean
}

export type Query = Record<string, string>

/** Splits "/pages/a/a?id=1" into path and query, and unescapes each value once. */
export function parseUrl(url: string): { path: string; query: Query } {
  const [path = '', text = ''] = url.replace(/^\//, '').split(/\?(.*)/s)
  const query: Query = {}
  for (const pair of text.split('&')) {
    const [key = '', value = ''] = pair.split(/=(.*)/s)
    if (key) query[unescape(key)] = unescape(value)
  }
  return { path, query }
}

/** A link from another system may contain a plain "%". It stays as it is. */
function unescape(text: string) {
  try {
    return decodeURIComponent(text.replace(/%(?![\da-f]{2})/gi, '%25'))
  } catch {
    return text
  }
}

/** The `props` of a component: an object with their types, or only a list of names. */
type PropTypes = Record<string, unknown> | string[]

/**
 * Turns a query into the properties that a page declares, with the declared types. Drops unknown keys. A missing value
 * stays undefined.
 */
export function queryProps(query: Query, declared: PropTypes = {}) {
  const props: Record<string, unknown> = {}
  if (Array.isArray(declared)) declared = Object.fromEntries(declared.map((name) => [name, null]))
  for (const [name, option] of Object.entries(declared)) {
    const text = query[name]
    if (text === undefined) continue
    const type = (option as { type?: unknown } | null)?.type ?? option
    const types = Array.isArray(type) ? type : [type]
    if (types.includes(String) || !types.some((each) => each === Number || each === Boolean)) props[name] = text
    else if (types.includes(Boolean) && /^(true|false)$/.test(text)) props[name] = text === 'true'
    else if (types.includes(Number) && text !== '' && !Number.isNaN(Number(text))) props[name] = Number(text)
  }
  return props
}
