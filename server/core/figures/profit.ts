import { timesOver } from '#/billing/rounding'
import { sumOf } from '#/billing/sumOf'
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

/** So much of other items, in thousandths of their units, is in one of what was sold. */
type MadeOf = (line: Sold) => readonly { productId: string; millis: number }[]

let madeOfIn: (shop: Shop) => MadeOf = () => () => []

/** For who makes what is sold, such as a kitchen: a dish costs what went into it. */
export const costAsMade = (madeOf: (shop: Shop) => MadeOf): void => void (madeOfIn = madeOf)

type OwnCost = (line: Sold) => number | null

let ownCostIn: (shop: Shop) => OwnCost = () => () => null

/** For goods that have a price of their own each, such as used vehicles, whatever their item says. */
export const costByPiece = (costOf: (shop: Shop) => OwnCost): void => void (ownCostIn = costOf)

/** Tells what sold lines have cost, one after the other, as far as that is known. */
function costsOfSold(shop: Shop): (line: Sold) => { paise: number; isMissing: boolean } {
  const costOf = costsInTurn(shop)
  const madeOf = madeOfIn(shop)
  const ownCostOf = ownCostIn(shop)
  return (line) => {
    const { productId, day, millis } = line
    const own = ownCostOf(line)
    if (own !== null) return { paise: own, isMissing: false }
    if (!productId) return { paise: 0, isMissing: false }
    const parts = madeOf(line)
    const costs =
      parts.length === 0
        ? [costOf(productId, day, millis)]
        : parts.map((part) => costOf(part.productId, day, timesOver(millis, part.millis, 1000)))
    return {
      paise: costs.reduce<number>((sum, cost) => sum + (cost ?? 0), 0),
      // What came back of it is no second line that was sold.
      isMissing: millis > 0 && costs.includes(null),
    }
  }
}

interface Piece {
  row: ProfitRow
  costPaise: number
  netMg: number
}

/** Ornaments of one item cost what they weigh: by the piece, a ring of 3 g would cost as much as one of 6 g. */
function shareByWeight(pieces: readonly Piece[]): void {
  const costPaise = sumOf(pieces, (piece) => piece.costPaise)
  const allMg = sumOf(pieces, ({ netMg }) => netMg)
  let [mg, before] = [0, 0]
  for (const { row, netMg } of pieces) {
    mg += netMg
    const upToHere = timesOver(costPaise, mg, allMg)
    row.costPaise += upToHere - before
    before = upToHere
  }
}

/** What was earned before GST. However it is grouped, the total is the same. */
export function profitOf(shop: Shop, days: Days, by: ProfitBy): Profit {
  const costOf = costsOfSold(shop)
  const nameOf = groupOf(shop, by)
  const rows = new Map<string, ProfitRow>()
  const pieces = new Map<string, Piece[]>()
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
    const cost = costOf(line)
    row.salesPaise += line.netPaise
    const { type, productId, netMg } = line
    // What came back takes off what such a piece costs on average.
    if (type === 'invoice' && productId && netMg && !cost.isMissing) {
      const ofItem = pieces.get(productId) ?? []
      pieces.set(productId, ofItem)
      ofItem.push({ row, costPaise: cost.paise, netMg })
    } else row.costPaise += cost.paise
    row.millis += line.millis
    if (cost.isMissing) row.missingCostLines++
  }
  for (const ofItem of pieces.values()) shareByWeight(ofItem)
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
  const costOf = costsOfSold(shop)
  let missing = 0
  await inTurns(earnedLines(shop, days), (line) => {
    if (line.onBehalf || line.isFarmers) return
    if (costOf(line).isMissing) missing++
  })
  return missing
}
