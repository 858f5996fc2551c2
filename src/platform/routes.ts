/** What the route table says of a page. A field left out takes the default named here. */
export interface RouteEntry {
  /** From `pages` down to the page; also its file below src/. */
  path: string
  title?: string
  /** The page draws its own header: no native title bar. */
  ownHeader?: true
  /** "#000000"; on a page with its own header a light colour makes the status bar's texts light. */
  titleColor?: string
  /** Pulling the page down runs its refresh handler. Sizes in px: indicator, pull that triggers, distance from the top. */
  pullRefresh?: { height?: number; range?: number; offset?: number }
  animation?: 'fade'
  /** The page does not stretch past its ends. */
  bounce?: false
  /** The swipe from the edge does not close the page. */
  swipeBack?: false
  /** Position in the tab bar. A back press on such a page leaves the app. */
  tab?: number
  /** Opened at launch. */
  entry?: true
}

export interface TabBar {
  color: string
  selectedColor: string
  /** `icon` names the two pictures /static/tabs/{icon}_default.png and {icon}_selected.png. */
  tabs: { path: string; text: string; icon: string }[]
}

/** The app's route table adds its paths here, so that a page that does not exist is a type error. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface Registered {}

export type PagePath = Registered extends { path: infer Path extends string } ? Path : string

/** "/pages/my/log": always whole, so that the type checker knows the page. */
export type PageAddress = `/${PagePath}`

export type QueryInput = Record<string, string | number | boolean | null | undefined>
export type Query = Record<string, string>

/** Texts letter by letter; null and absent values do not travel. */
export function queryTexts(input: QueryInput = {}): Query {
  const query: Query = {}
  for (const [name, value] of Object.entries(input)) {
    if (value !== null && value !== undefined) query[name] = String(value)
  }
  return query
}

export function writeAddress(path: string, query: Query) {
  const text = Object.entries(query)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value)}`)
    .join('&')
  return text ? `/${path}?${text}` : `/${path}`
}

function decode(text: string) {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

/** Reads an address as written above, or as a person types it ("pages/my/log?id=3"). */
export function readAddress(address: string): { path: string; query: Query } {
  const [path = '', ...rest] = address.replace(/^#?\/?/, '').split('?')
  const query: Query = {}
  for (const pair of rest.join('?').split('&')) {
    if (!pair) continue
    const [name = '', ...value] = pair.split('=')
    query[decode(name)] = decode(value.join('='))
  }
  return { path, query }
}
