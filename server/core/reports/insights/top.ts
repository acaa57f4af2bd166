/*
 * Ranks items, customers or suppliers by value for a period and keeps the first few. Items are
 * summed here from sold lines; parties come ready summed and sorted from byParty. ROWS picks the
 * source by kind, and topInsight cuts the list after sorting.
 */
import type { TopInsight, TopKind } from '#/books/reports/client'
import type { Shop } from '#server/frame/shop'
import { soldLines } from '../../books/books'
import type { Days } from '../../books/voucher'
import { signedQuantity } from '../../stock/stock'
import { type PartyTotal, purchasesByParty, salesByParty } from './byParty'

interface ItemTotal {
  key: string
  label: string
  millis: number
  count: number
  valuePaise: number
}

/** What sold best, before GST; what came back as much as it sold is none of it. */
export function topItems(shop: Shop, days: Days): ItemTotal[] {
  const rows = new Map<string, ItemTotal>()
  for (const line of soldLines(shop, days)) {
    // Charges on a bill are not goods and would otherwise rank among the items.
    if (line.isCharge) continue
    const key = line.productId ?? line.serviceItemId ?? line.name
    const row = rows.get(key) ?? { key, label: line.name, millis: 0, count: 0, valuePaise: 0 }
    // The row is changed in place and set again below, which matters only for a new key.
    row.millis += line.millis
    row.valuePaise += line.netPaise
    // Other lines, such as returns, change quantity and value but not the count.
    if (line.type === 'invoice') row.count++
    rows.set(key, row)
  }
  return [...rows.values()]
    .filter(({ valuePaise }) => valuePaise > 0)
    .toSorted((a, b) => b.valuePaise - a.valuePaise)
}

/**
 * Drops parties at or below zero, which byParty keeps, and moves the phone to sub.
 */
const ofParties = (rows: readonly PartyTotal[]): TopInsight['rows'] =>
  rows
    .filter(({ valuePaise }) => valuePaise > 0)
    .map(({ phone, ...row }) => ({ ...row, sub: phone }))

/**
 * Typed by TopKind, so a new kind does not compile until it has a source here.
 */
const ROWS: Record<TopKind, (shop: Shop, days: Days) => TopInsight['rows']> = {
  customers: (shop, days) => ofParties(salesByParty(shop, days)),
  suppliers: (shop, days) => ofParties(purchasesByParty(shop, days)),
  items: (shop, days) =>
    topItems(shop, days).map(({ millis, ...row }) => ({
      ...row,
      quantity: signedQuantity(millis),
    })),
}

export const topInsight = (shop: Shop, days: Days, kind: TopKind, most: number): TopInsight => ({
  period: days,
  rows: ROWS[kind](shop, days).slice(0, most),
})
