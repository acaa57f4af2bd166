import { timesOver } from '#/billing/rounding'
import { inTurns } from '../../frame/inTurns'
import type { Shop } from '../../frame/shop'
import { earnedLines } from '../books/books'
import type { Days, Sold } from '../books/voucher'
import { products } from '../items/items'
import { costsInTurn } from './costs'

export type ProfitBy = 'item' | 'bill' | 'party' | 'category'

interface Earned {
  salesPaise: number
  costPaise: number
  profitPaise: number
  marginBps: number
}

export interface ProfitRow extends Earned {
  key: string
  label: string
  /** Whose bill it is. */
  partyName?: string
  /** Thousandths of the item's own unit. */
  millis: number
  missingCostLines: number
}

export interface Profit {
  totals: Earned
  /** Lines of goods without a purchase price: they count as if they had cost nothing. */
  lines: { missing: number }
  rows: ProfitRow[]
}

const earned = (salesPaise: number, costPaise: number): Earned => {
  const profitPaise = salesPaise - costPaise
  const marginBps = salesPaise === 0 ? 0 : timesOver(profitPaise, 10_000, Math.abs(salesPaise))
  return { salesPaise, costPaise, profitPaise, marginBps }
}

function groupOf(
  shop: Shop,
  by: ProfitBy,
): (line: Sold) => Pick<ProfitRow, 'key' | 'label' | 'partyName'> {
  const categories = new Map<string, string>()
  if (by === 'category') {
    for (const { id, name } of shop.records<{ name: string }>('itemCategory').list()) {
      categories.set(id, name)
    }
  }
  const categoryOf = new Map<string, string>()
  return (line) => {
    switch (by) {
      case 'bill':
        return { key: line.documentId, label: line.number ?? '', partyName: line.partyName }
      case 'party':
        return { key: line.contactId, label: line.partyName }
      case 'item':
        return { key: line.productId ?? line.serviceItemId ?? line.name, label: line.name }
      case 'category': {
        const { productId } = line
        if (!productId) return { key: '', label: '' }
        const id = categoryOf.get(productId) ?? products(shop).find(productId)?.categoryId ?? ''
        categoryOf.set(productId, id)
        return { key: id, label: categories.get(id) ?? '' }
      }
    }
  }
}

/** What was earned before GST. However it is grouped, the total is the same. */
export function profitOf(shop: Shop, days: Days, by: ProfitBy): Profit {
  const costOf = costsInTurn(shop)
  const nameOf = groupOf(shop, by)
  const rows = new Map<string, ProfitRow>()
  for (const line of earnedLines(shop, days)) {
    if (line.onBehalf || line.isFarmers) continue
    const name = nameOf(line)
    const row = rows.get(name.key) ?? {
      ...name,
      ...earned(0, 0),
      millis: 0,
      missingCostLines: 0,
    }
    rows.set(name.key, row)
    const cost = line.productId ? costOf(line.productId, line.day, line.millis) : 0
    row.salesPaise += line.netPaise
    row.costPaise += cost ?? 0
    row.millis += line.millis
    if (cost === null) row.missingCostLines++
  }
  const all = [...rows.values()]
  const sum = (of: (row: ProfitRow) => number): number =>
    all.reduce((total, row) => total + of(row), 0)
  return {
    totals: earned(
      sum((row) => row.salesPaise),
      sum((row) => row.costPaise),
    ),
    lines: { missing: sum((row) => row.missingCostLines) },
    rows: all
      .map((row) => ({ ...row, ...earned(row.salesPaise, row.costPaise) }))
      .toSorted((a, b) => b.profitPaise - a.profitPaise),
  }
}

/**
 * How many lines sold on these days nobody knows the cost of. It reads every bill of them, and lets the tills in
 * between.
 */
export async function linesWithoutCost(shop: Shop, days: Days): Promise<number> {
  const costOf = costsInTurn(shop)
  let missing = 0
  await inTurns(earnedLines(shop, days), (line) => {
    if (line.onBehalf || line.isFarmers || !line.productId) return
    if (costOf(line.productId, line.day, line.millis) === null) missing++
  })
  return missing
}
