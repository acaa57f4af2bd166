import { REPORT_KEYS } from '#/trade/rules/tradeProfile'
import { AREAS } from '../areas/table'
import { routesOf } from '../frame/routes'
import type { Client } from '../frame/testServer'

const PATHS = routesOf(AREAS)
  .flatMap(({ open, method, path }) =>
    open || method !== 'GET' ? [] : [path.replace('/api/v1', '')],
  )
  // Another one each time.
  .filter((path) => path !== '/products/barcode/new')

/** Pages whose list stands at another address. */
const LISTED_AT: readonly [pages: RegExp, list: string][] = [
  [/\/invoices?$/, '/invoices'],
  [/\/(customers?|buyer|farmers?|suppliers|parties|contacts)$/, '/contacts'],
  [/^\/fleet\/to-pay\/lr$/, '/consignment-notes'],
]

/** The records that an answer lists. */
const idsIn = (answer: unknown): string[] => {
  if (!answer || typeof answer !== 'object') return []
  if ('id' in answer && typeof answer.id === 'string') return [answer.id]
  return Object.values(answer).flatMap(idsIn)
}

interface Asked {
  query: string
  /** The addresses that are left out. */
  without?: RegExp
  /** Whose pages are opened before others. */
  first?: ReadonlySet<string>
}

/** Asks a shop for all that it can tell: each list, and each page for three records of the list above it. */
export async function askAll(
  send: Client['send'],
  { query, without, first = new Set() }: Asked,
): Promise<Map<string, unknown>> {
  const told = new Map<string, unknown>()
  const listed = new Map<string, readonly string[]>([['/insights/trade', REPORT_KEYS]])
  const idsAt = (list: string): readonly string[] =>
    listed.get(list) ?? listed.get(LISTED_AT.find(([pages]) => pages.test(list))?.[1] ?? '') ?? []
  const ways = (path: string): string[] => {
    const [list = '', ...rest] = path.split(/\/\{\w+\}/)
    return rest.length === 0 ? [path] : idsAt(list).map((id) => [list, ...rest].join(`/${id}`))
  }
  const [lists, pages] = [false, true].map((isPage) =>
    PATHS.filter((path) => path.includes('{') === isPage),
  )
  for (const path of [...(lists ?? []), ...(pages ?? [])]) {
    if (without?.test(path)) continue
    for (const way of ways(path)) {
      const { status, data } = await send(`GET ${way}?${query}`)
      if (status !== 200) continue
      if (way === path) {
        const ids = idsIn(data)
        const inTurn = new Set([...ids.filter((id) => first.has(id)), ...ids])
        listed.set(path, [...inTurn].slice(0, 3))
      }
      told.set(way, data)
    }
  }
  return told
}
