/** One row of the page table. */
export interface Route {
  /** Without a leading slash; compared letter by letter. */
  path: string
  titleText: string
  /** The page draws its own title bar. */
  custom: boolean
  enablePullDownRefresh: boolean
  isTabBar: boolean
  tabBarIndex: number
  isEntry: boolean
  /** Says why the app has stopped. Whoever reloads it begins at the entry, as the reason may have gone. */
  isDeadEnd?: boolean
  /** The phone's back key leaves the app here. */
  isQuit: boolean
}

export type Query = Record<string, string>

/** "/pages/a/a?id=1" in its parts, each value unescaped once. */
export function parseUrl(url: string): { path: string; query: Query } {
  const [path = '', text = ''] = url.replace(/^\//, '').split(/\?(.*)/s)
  const query: Query = {}
  for (const pair of text.split('&')) {
    const [key = '', value = ''] = pair.split(/=(.*)/s)
    if (key) query[unescape(key)] = unescape(value)
  }
  return { path, query }
}

/** A stray "%" in a link made elsewhere is text, not a fault. */
function unescape(text: string) {
  try {
    return decodeURIComponent(text.replace(/%(?![\da-f]{2})/gi, '%25'))
  } catch {
    return text
  }
}

/** As a component has them: by name with their types, or the names alone. */
type PropTypes = Record<string, unknown> | string[]

/** The query as the properties that a page declares: numbers as numbers, absent values absent, unknown keys dropped. */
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
