import { dayPlus } from '#/billing/lawDays'
import type { Shop } from '../../frame/shop'
import { atPrice, type Changed, lastAverage, worthOf as averageWorth } from '../figures/averages'
import { bothCosts, costArrival } from '../stock/stock'
import {
  isLeftOver,
  type Moved,
  type Production,
  production,
  worthBefore,
  worthOf,
} from './production'

/** The entries that have used or made such goods since they changed, by day, the oldest first. */
function entriesSince(shop: Shop, changed: Changed, from: string): Map<string, string[]> {
  const rows = shop.rows<{ id: string; day: string }>(
    `SELECT DISTINCT document_id AS id, moved_on AS day
     FROM json_each(:changed) CROSS JOIN stock_moves
       ON business_id = :business AND product_id = key AND moved_on >= max(value, :from)
     WHERE reason = 'PRODUCTION' AND document_id IS NOT NULL ORDER BY moved_on`,
    { changed: JSON.stringify(Object.fromEntries(changed)), from },
  )
  const days = Map.groupBy(rows, ({ day }) => day)
  return new Map([...days].map(([day, own]) => [day, own.map(({ id }) => id)]))
}

function linesAnew(shop: Shop, entry: Production, changed: Changed): Moved[] {
  const { producedOn: day, lines } = entry
  const costOf = (line: Moved): number | null => {
    const { productId, millis, kind } = line
    const since = changed.get(productId)
    if (!since || since > day) return line.costPaise
    if (kind === 'SCRAP' && !isLeftOver(entry, line)) {
      return worthBefore(shop, day, line) ?? line.costPaise
    }
    const average = lastAverage(shop, productId, dayPlus(day, 1)) ?? atPrice(shop, productId)
    return averageWorth(average, millis)
  }
  const others = lines.map((line) =>
    line.kind === 'OUTPUT' ? line : { ...line, costPaise: costOf(line) },
  )
  const costPaise = worthOf(others.filter(({ kind }) => kind !== 'OUTPUT'))
  return others.map((line) => (line.kind === 'OUTPUT' ? { ...line, costPaise } : line))
}

function costEntry(shop: Shop, id: string, changed: Changed): boolean {
  const entry = production(shop).find(id)
  if (entry?.status !== 'POSTED') return false
  const lines = linesAnew(shop, entry, changed)
  const isNew = ({ costPaise }: Moved, at: number) => costPaise !== entry.lines[at]!.costPaise
  if (!lines.some(isNew)) return false
  production(shop).change(id, { lines })
  const made = lines.filter((line) => line.kind === 'OUTPUT' || line.kind === 'SCRAP')
  for (const [productId, own] of Map.groupBy(made, (line) => line.productId)) {
    if (own.some((line) => isLeftOver(entry, line))) continue
    const costPaise = own.reduce<number | null>((sum, line) => bothCosts(sum, line.costPaise), null)
    costArrival(shop, { documentId: id, productId, costPaise })
  }
  return true
}

/**
 * Made goods are worth what went into them. The bill of the materials may be typed days after them: what they have
 * cost by then was a loss of one month, and a profit of the next.
 */
export function costMadeAnew(shop: Shop, changed: Changed, from: string): string | null {
  // Most shops make nothing: what they have sold since need not be read.
  if (!production(shop.whole).first({})) return null
  for (const [day, ids] of entriesSince(shop.whole, changed, from)) {
    // All of a day, before what was made of its goods on later ones.
    const anew = ids.filter((id) => costEntry(shop.whole, id, changed))
    if (anew.length > 0) return day
  }
  return null
}
