/*
 * Adds up the discounts on invoice lines of a period, by bill, customer or item. One pass over the
 * sold lines fills the rows, the sets of bills behind their counts, and the totals.
 */
import type { DiscountGroup, DiscountInsight } from '#/books/reports/client'
import type { Shop } from '#server/frame/shop'
import { soldLines } from '../../books/books'
import type { Days, Sold } from '../../books/voucher'

const groupOf = (by: DiscountGroup, line: Sold) => {
  switch (by) {
    case 'bill':
      return { key: line.documentId, label: line.number ?? '', sub: line.partyName }
    case 'party':
      return { key: line.contactId, label: line.partyName }
    case 'item':
      // The name stands in as the key for a line without a product or service item, so such lines
      // with the same name fall together.
      return { key: line.productId ?? line.serviceItemId ?? line.name, label: line.name }
  }
}

/**
 * What was taken off the price, of the lines on which something was. It stays given when goods come back
 * later: a return is none of it.
 */
export function discountInsight(shop: Shop, days: Days, by: DiscountGroup): DiscountInsight {
  const rows = new Map<string, DiscountInsight['rows'][number]>()
  const billsOf = new Map<string, Set<string>>()
  const totals = { discountPaise: 0, grossPaise: 0 }
  for (const line of soldLines(shop, days)) {
    if (line.type !== 'invoice' || line.discountPaise === 0) continue
    const group = groupOf(by, line)
    // The price before the discount: 900 net with 100 off was 1000.
    const grossPaise = line.netPaise + line.discountPaise
    // A set, so a bill with three discounted lines counts once for its customer. By item, lines
    // are counted instead, and the same bill adds three.
    const bills = billsOf.get(group.key) ?? new Set()
    billsOf.set(group.key, bills.add(line.documentId))
    // The label comes from the first line met in the group; later lines add amounts only.
    const row = rows.get(group.key) ?? { ...group, discountPaise: 0, grossPaise: 0, count: 0 }
    rows.set(group.key, {
      ...row,
      discountPaise: row.discountPaise + line.discountPaise,
      grossPaise: row.grossPaise + grossPaise,
      count: by === 'item' ? row.count + 1 : bills.size,
    })
    totals.discountPaise += line.discountPaise
    totals.grossPaise += grossPaise
  }
  return {
    period: days,
    totals,
    rows: [...rows.values()].toSorted((a, b) => b.discountPaise - a.discountPaise),
  }
}
